import { FlashList } from '@shopify/flash-list';
import { StyleSheet, Text, View } from 'react-native';
import { ContactListItem } from '../../../contacts/ContactListItem';
import { DistributionListItem } from '../../../contacts/DistributionListItem';
import { GroupListItem } from '../../../contacts/GroupListItem';
import { keyOf, nameOf } from '../../../contacts/picking/choice';
import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { BackButton } from '../../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { ListCell } from '../../../main/components/lists/ListCell';
import { useParams } from '../../../main/navigation/useParams';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import { Account } from '../../../models/account';
import { Group } from '../../../models/group';
import type { Meeting } from '../../../models/meeting';
import { FormRow } from '../FormRow';
import { chooseGuests } from './GuestsSection';
import { describeGuests, type Guest } from './guests';
import { getNewGuests, removeGuest } from './meetingState';

declare module '../../../main/navigation/routes' {
  interface RouteParams {
    /** The meeting is absent for a new one. */
    meetingGuests: { event: Meeting | undefined; isConvocation: boolean };
  }
}

/** Who organises the meeting comes first, then who may do so soon. */
const placeOf = (guest: Guest, event?: Meeting) => {
  if (!(guest instanceof Account)) return 2;
  if (event?.isHost(guest)) return 0;
  return event?.ownershipTransferReceiver?.id === guest.id ? 1 : 2;
};

/** The guests of the meeting that is being written. */
export default function MeetingGuests() {
  const params = useParams<'meetingGuests'>();
  const { event } = params;
  const dispatch = useDispatch();
  const guests = useSelector(getNewGuests);
  return (
    <>
      <CustomizableSceneHeader
        color={Colors.aquaGreen}
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text={t('event.guests')} />}
      />
      <Text style={styles.summary}>{describeGuests(guests)}</Text>
      <View style={ApplicationStyles.separator} />
      <FormRow isEmpty icon="plus_circle" text={t('event.addGuests')} onPress={() => dispatch(chooseGuests(params))} />
      <View style={ApplicationStyles.separator} />
      <FlashList
        CellRendererComponent={ListCell}
        data={[...guests].sort((a, b) => placeOf(a, event) - placeOf(b, event))}
        keyExtractor={keyOf}
        renderItem={({ item }) => <GuestRow guest={item} event={event} />}
      />
    </>
  );
}

function GuestRow({ guest, event }: { guest: Guest; event?: Meeting }) {
  const dispatch = useDispatch();
  const icon = (
    <GlyphButton
      name="close_circle"
      label={`${t('actions.remove')} ${nameOf(guest)}`}
      color={Colors.linkBlue}
      onPress={() => dispatch(removeGuest(guest))}
    />
  );
  if (guest instanceof Account) return <ContactListItem hideArrow contact={guest} event={event} icon={icon} />;
  if (guest instanceof Group) return <GroupListItem hideArrow showMembersCount group={guest} icon={icon} />;
  return <DistributionListItem hideArrow showMembersCount list={guest} icon={icon} />;
}

const styles = StyleSheet.create({
  summary: { ...Fonts.big('medium'), padding: Metrics.xregularMargin },
});
