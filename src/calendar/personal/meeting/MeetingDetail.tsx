import { useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { BlankSlate, LoadingFailed } from '../../../main/components/notices/blankSlates';
import { PlaceholderRows } from '../../../main/components/rows/PlaceholderRows';
import type { ParamsOf } from '../../../main/navigation/routes';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Account } from '../../../models/account';
import type { Meeting } from '../../../models/meeting';
import { DefaultEventNavBar } from '../details/DefaultEventNavBar';
import { DetailRow } from '../details/DetailRow';
import { EventTextField } from '../details/EventTextField';
import { MeetingAttachments } from './MeetingAttachments';
import { MeetingAttendeesSummary } from './MeetingAttendeesSummary';
import { MeetingDetailInformation } from './MeetingDetailInformation';
import { MeetingInvitation } from './MeetingInvitation';
import { useMeeting } from './useMeeting';

export default function MeetingDetail() {
  const params = useRoute().params as ParamsOf<'meeting'>;
  // Another meeting may be opened on the same screen.
  return <Detail key={`${params.eventId} ${params.selectedDate}`} params={params} />;
}

function Detail({ params }: { params: ParamsOf<'meeting'> }) {
  const { meeting, owner, state, reload, update, edit } = useMeeting(params);
  return (
    <>
      <DefaultEventNavBar event={meeting} onEditMeeting={edit} />
      {meeting && (
        <>
          <Body meeting={meeting} owner={owner} />
          <BottomBar meeting={meeting} onUpdated={update} />
        </>
      )}
      {!meeting && state === 'loading' && <PlaceholderRows count={4} avatarSize={Metrics.icons.small} />}
      {!meeting && state === 'forbidden' && (
        <BlankSlate icon="lock_full" title={t('error.impossibleDisplayInformation')} />
      )}
      {!meeting && state === 'failed' && <LoadingFailed onRetry={reload} />}
    </>
  );
}

function Body({ meeting, owner }: { meeting: Meeting; owner?: Account }) {
  const { location, description, attachments = [] } = meeting;
  return (
    <ScrollView style={styles.body} contentContainerStyle={styles.content}>
      <MeetingDetailInformation event={meeting} />
      {meeting.hasLocation() && (
        <>
          <View style={ApplicationStyles.separator} />
          <EventTextField icon="location" fieldTitle={t('calendar.location')} fieldText={location} />
        </>
      )}
      <MeetingAttendeesSummary meeting={meeting} ownerAccount={owner} />
      {meeting.isBillable() && (
        <>
          <View style={ApplicationStyles.separator} />
          <DetailRow icon="info_full">
            <Text style={styles.notice}>{t('calendar.event.ownershipTransferDisabled')}</Text>
          </DetailRow>
        </>
      )}
      {meeting.hasDescription() && (
        <>
          <View style={ApplicationStyles.separator} />
          <EventTextField icon="description" fieldTitle={t('calendar.description')} fieldText={description} />
        </>
      )}
      {attachments.length > 0 && (
        <>
          <View style={ApplicationStyles.separator} />
          <MeetingAttachments attachments={attachments} />
        </>
      )}
    </ScrollView>
  );
}

function BottomBar({ meeting, onUpdated }: { meeting: Meeting; onUpdated: (meeting: Meeting) => void }) {
  const me = useSelector(getSessionAccount);
  if (meeting.isHost(me)) return null;
  if (meeting.isConvocation) {
    return (
      <View style={styles.convocation}>
        <Text style={styles.convocationText}>{t('event.mandatoryParticipation')}</Text>
      </View>
    );
  }
  return <MeetingInvitation meeting={meeting} onUpdated={onUpdated} />;
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  content: { paddingBottom: Metrics.xlargeMargin },
  notice: { ...Fonts.small(), lineHeight: 22 },
  convocation: {
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.paleTigerOrange,
  },
  convocationText: { ...Fonts.small('medium'), color: Colors.primary },
});
