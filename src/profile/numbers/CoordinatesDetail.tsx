import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ContactMethodItem } from '../../contacts/profile/ContactMethodItem';
import { t } from '../../i18n';
import { TolvaneIconizedLabel } from '../../main/components/labels/iconizedLabels';
import { moved, SortableList } from '../../main/components/lists/SortableList';
import { LoadingFailed } from '../../main/components/notices/blankSlates';
import { OverlaySpinner } from '../../main/components/overlays/Spinner';
import { NavigableListItem } from '../../main/components/rows/NavigableListItem';
import { PlaceholderRows } from '../../main/components/rows/PlaceholderRows';
import { SectionTitle } from '../../main/components/rows/SectionTitle';
import { openRoute } from '../../main/navigation/NavigationService';
import { useLoaded } from '../../main/navigation/useLoaded';
import { getSessionAccount, getSessionConsoleGroups } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { Account } from '../../models/account';
import { ContactMethod } from '../../models/contactMethod';
import { ProfileHeader } from '../pages';
import { sayFailure } from '../useSaving';
import { CoordinatesListItem } from './CoordinatesListItem';
import { deleteCoordinate, fetchCoordinates, orderCoordinates } from './coordinatesActions';
import { getCoordinates, getCoordinatesManagedByAdmin } from './profileCoordinatesState';

/** How colleagues reach the user, in the order in which they should try. */
export default function CoordinatesDetail() {
  const dispatch = useDispatch();
  const coordinates = useSelector(getCoordinates);
  const { hasFailed, load } = useLoaded(() => dispatch(fetchCoordinates()));
  return (
    <>
      <ProfileHeader title={t('profile.coordinatesInformations')} />
      {coordinates && <CoordinatesList coordinates={coordinates} />}
      {!coordinates && hasFailed && <LoadingFailed onRetry={load} />}
      {!coordinates && !hasFailed && <PlaceholderRows count={3} avatarSize={0} />}
    </>
  );
}

function CoordinatesList({ coordinates }: { coordinates: ContactMethod[] }) {
  const dispatch = useDispatch();
  /** What the user has just made of the list, until the service has answered. */
  const [changed, setChanged] = useState<ContactMethod[]>();
  const shown = changed ?? coordinates.filter(({ kind }) => kind.mnemonic);

  const change = async (next: ContactMethod[], save: AsyncAction<Promise<void>>) => {
    setChanged(next);
    await dispatch(save).catch(sayFailure);
    // The keys of a row can have moved it further.
    setChanged((last) => (last === next ? undefined : last));
  };
  const order = (next: ContactMethod[]) => {
    if (next.some((coordinate, index) => coordinate !== shown[index])) change(next, orderCoordinates(next));
  };
  const add = () => {
    const displaySequence = coordinates.length + 1;
    const coordinate = new ContactMethod({ displaySequence, oncallListNumber: true, visibility: 'registry_only' });
    openRoute('ProfileEditNewCoordinateDetailNavigator', { coordinate });
  };

  return (
    <>
      <SortableList
        header={
          <CoordinatesListHeader
            title={t('profile.coordinates.numbers')}
            text={t(`profile.coordinates.${coordinates.length ? 'instructions' : 'emptyNumberListInstructions'}`)}
          />
        }
        data={shown}
        keyOf={({ id }) => `${id}`}
        onChangeOrder={order}
        renderRow={(coordinate) => (
          <CoordinatesListItem
            coordinate={coordinate}
            onMove={(by) => order(moved(shown, coordinate, by))}
            onEdit={() => openRoute('ProfileEditCoordinateDetailNavigator', { coordinate })}
            onDelete={() =>
              change(
                shown.filter((other) => other !== coordinate),
                deleteCoordinate(coordinate),
              )
            }
          />
        )}
        footer={
          <>
            <NavigableListItem hideArrow onPress={add}>
              <TolvaneIconizedLabel
                icon={{ name: 'plus_circle', color: Colors.linkBlue }}
                label={{ text: t('profile.coordinates.addANumber'), style: { color: Colors.linkBlue } }}
              />
            </NavigableListItem>
            <CoordinatesListAdmins />
            <View style={styles.information}>
              <Text style={Fonts.small('medium')}>{t('profile.coordinates.usageTitle')}</Text>
              <Text style={styles.text}>{t('profile.coordinates.usageInformation')}</Text>
            </View>
          </>
        }
      />
      <OverlaySpinner visible={!!changed} />
    </>
  );
}

/** The numbers that hospitals keep for the user. */
function CoordinatesListAdmins() {
  const account = useSelector(getSessionAccount) ?? new Account();
  const consoles = useSelector(getSessionConsoleGroups);
  const hospitals = Object.entries(useSelector(getCoordinatesManagedByAdmin));
  if (hospitals.length === 0) return null;
  return (
    <>
      <CoordinatesListHeader
        title={t('profile.coordinates.managedByAdmin')}
        text={t('profile.coordinates.emptyManagedByAdminSection')}
      />
      {hospitals.map(([name, numbers]) => (
        <View key={name}>
          <SectionTitle text={name} />
          {numbers.map((contactMethod, index) => (
            <ContactMethodItem
              key={contactMethod.id}
              account={account}
              contactMethod={contactMethod}
              group={consoles.find(({ id }) => id === contactMethod.hospitalId)}
              last={index === numbers.length - 1}
              showPhoneRegistryPrivateInformation
            />
          ))}
        </View>
      ))}
    </>
  );
}

const CoordinatesListHeader = ({ title, text }: { title: string; text: string }) => (
  <View style={styles.header}>
    <SectionTitle text={title} style={styles.title} />
    <Text style={[styles.text, styles.instructions]}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  header: { backgroundColor: Colors.paleBlueBackground },
  title: { backgroundColor: Colors.transparent },
  text: { ...Fonts.small(), lineHeight: 20, color: Colors.onSurface.secondary },
  instructions: { paddingHorizontal: Metrics.xregularMargin, paddingBottom: Metrics.littleMargin },
  information: {
    gap: Metrics.tightMargin,
    padding: Metrics.xregularMargin,
    borderTopWidth: 1,
    borderColor: Colors.divider,
  },
});
