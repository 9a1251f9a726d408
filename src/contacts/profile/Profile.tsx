import { useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { AccountAvatar } from '../../main/components/avatars/AccountAvatar';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { LoadingFailed } from '../../main/components/notices/blankSlates';
import { PlaceholderRows } from '../../main/components/rows/PlaceholderRows';
import { SectionTitle } from '../../main/components/rows/SectionTitle';
import { useLoaded } from '../../main/navigation/useLoaded';
import { useParams } from '../../main/navigation/useParams';
import { PendoEvents, trackEvent } from '../../main/reporting/analytics';
import { getUserToken } from '../../main/session/authenticationState';
import { fetchSummary } from '../../main/session/sessionActions';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { MovedAccountWarning } from '../../messaging/conversations/MovedAccountWarning';
import { WriteMessageButton } from '../../messaging/conversations/WriteMessageButton';
import type { Account } from '../../models/account';
import type { Group } from '../../models/group';
import { ContactsAPI } from '../ContactsAPI';
import { ContactMethods } from './ContactMethods';
import { ProfileEvent } from './ProfileEvent';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    contactProfile: { account: Account };
    /** The group whose calendar it was opened from. */
    calendarProfile: { account: Account; group: Group | undefined };
    messagingProfile: { account: Account };
    messageProfile: { account: Account };
    notificationProfile: { account: Account };
    recipientInputProfile: { account: Account };
  }
}

/** Where a profile was opened from, in the words of the call log and of the usage analytics. */
const sources: { [route: string]: { log: string; analytics: string } | undefined } = {
  calendarProfile: { log: 'schedule', analytics: 'event_guests' },
  notificationProfile: { log: 'schedule', analytics: 'contacts' },
  messagingProfile: { log: 'conversation', analytics: 'chat' },
  messageProfile: { log: 'conversation', analytics: 'communication' },
};

/** A colleague: who it is, how to reach them, and what they are doing. Each place that opens it has a route of its own. */
export default function Profile() {
  const { account, group } = useParams<'calendarProfile'>();
  return (
    <>
      <CustomizableSceneHeader leftSection={<BackButton />} />
      <ScrollView style={styles.screen}>
        {/* Nothing of the person before may stand below another name. */}
        <Person key={account.id} known={account} group={group} />
      </ScrollView>
    </>
  );
}

/** At once what the list knew of the person, then what the service tells. */
function useContact(known: Account) {
  const dispatch = useDispatch();
  const token = useSelector(getUserToken);
  const person = useLoaded(() => ContactsAPI.fetchContact(token, known.id));
  // Its failure costs only itself.
  const summary = useLoaded(() => dispatch(fetchSummary(known)));
  const load = () => {
    person.load();
    summary.load();
  };
  return { contact: person.value, hasFailed: person.hasFailed, events: summary.value?.events ?? [], load };
}

function Person({ known, group }: { known: Account; group?: Group }) {
  const { name } = useRoute();
  const { contact, hasFailed, events, load } = useContact(known);
  const source = sources[name] ?? { log: 'contact', analytics: 'contacts' };
  const shown = contact ?? known;
  // Some lists know too little of a person to say it.
  const hasMoved = !!known.hasSecureMessaging || !!contact?.hasSecureMessaging;

  return (
    <>
      <View style={styles.head}>
        <AccountAvatar account={shown} size={Metrics.icons.extraLarge} />
        <Text role="heading" style={styles.name}>
          {shown.displayName()}
        </Text>
        <Text style={styles.kind}>{shown.displayKindSpecialty()}</Text>
      </View>
      {!contact && hasFailed && <LoadingFailed onRetry={load} />}
      {!contact && !hasFailed && (
        <View style={styles.block}>
          <PlaceholderRows avatarSize={Metrics.icons.small} />
        </View>
      )}
      {contact && (
        <>
          <Whereabouts contact={contact} />
          {hasMoved && <MovedAccountWarning />}
          <WriteMessageButton
            account={contact}
            disabled={hasMoved}
            onPress={() => trackEvent(PendoEvents.ACTION_CONTACT_PROFILE_WRITE_MESSAGE, { source: source.analytics })}
            style={styles.button}
          />
          <ContactMethods
            account={contact}
            group={group}
            actionSource={source.log}
            actionSourcePendo={source.analytics}
          />
          {events.length > 0 && <SectionTitle text={t('contact.currently')} style={styles.title} />}
          {events.map((event) => (
            <ProfileEvent key={event.id} event={event} />
          ))}
        </>
      )}
    </>
  );
}

function Whereabouts({ contact }: { contact: Account }) {
  const { formattedLicenses } = contact;
  if (!contact.hasLocation() && formattedLicenses.length === 0) return null;
  return (
    <View style={[styles.block, styles.whereabouts]}>
      {contact.hasLocation() && <Text style={styles.text}>{contact.displayLocation()}</Text>}
      {formattedLicenses.length > 0 && <Text style={styles.label}>{t('contact.license')}</Text>}
      {formattedLicenses.map((license) => (
        <Text key={license} style={styles.text}>
          {license}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: Colors.paleBlueBackground },
  head: { alignItems: 'center', gap: Metrics.tightMargin, padding: Metrics.xregularMargin },
  name: { ...Fonts.main('medium'), textAlign: 'center', marginTop: Metrics.smallerMargin },
  kind: { ...Fonts.sub(), color: Colors.onSurface.secondary, textAlign: 'center' },
  block: { backgroundColor: Colors.primary },
  whereabouts: {
    gap: Metrics.tightMargin,
    paddingVertical: Metrics.littleMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
  label: { ...Fonts.small(), color: Colors.onSurface.secondary },
  text: Fonts.sub(),
  button: { margin: Metrics.xregularMargin },
  title: { marginTop: Metrics.littleMargin },
});
