import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { PlaceContext } from '../../../main/components/buttons/place';
import { usePlace } from '../../../main/components/buttons/usePlace';
import { StateBand } from '../../../main/components/cards/StateBand';
import { BlankSlate, LoadingFailed } from '../../../main/components/notices/blankSlates';
import { OverlaySpinner } from '../../../main/components/overlays/Spinner';
import { PlaceholderRows } from '../../../main/components/rows/PlaceholderRows';
import type { ParamsOf } from '../../../main/navigation/routes';
import { useParams } from '../../../main/navigation/useParams';
import { getOwnershipTransferAvailable } from '../../../main/session/products';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Fonts, Metrics } from '../../../main/theme';
import type { Account } from '../../../models/account';
import type { Meeting } from '../../../models/meeting';
import {
  OpenOwnershipTransferButton,
  OwnershipTransferInvitation,
  PendingOwnershipTransfer,
} from '../../editing/transfer/transferParts';
import { DefaultEventNavBar } from '../details/DefaultEventNavBar';
import { EventDetailRow } from '../details/EventDetailRow';
import { EventTextField } from '../details/EventTextField';
import { MeetingAttachments } from './MeetingAttachments';
import { MeetingAttendeesSummary } from './MeetingAttendeesSummary';
import { MeetingDetailInformation } from './MeetingDetailInformation';
import { MeetingInvitation } from './MeetingInvitation';
import { useMeeting } from './useMeeting';

export default function MeetingDetail() {
  const params = useParams<'meeting'>();
  // Another meeting may be opened on the same screen.
  return <Detail key={`${params.eventId} ${params.selectedDate}`} params={params} />;
}

function Detail({ params }: { params: ParamsOf<'meeting'> }) {
  const { meeting, known, owner, state, busy, reload, update, findAgain, edit } = useMeeting(params);
  // Somebody may move it while it is read.
  const place = usePlace(meeting ? `${+(meeting.startTime ?? 0)} ${+(meeting.endTime ?? 0)}` : '', busy);
  return (
    <>
      <DefaultEventNavBar event={meeting ?? known} hasFailed={!meeting} onEditMeeting={edit} />
      {meeting && (
        <>
          <Body
            meeting={meeting}
            owner={owner}
            onOffered={(offered) => {
              update(offered);
              reload();
            }}
          />
          <PlaceContext value={place}>
            <BottomBar meeting={meeting} onAnswered={update} onMissed={findAgain} onTransferred={reload} />
          </PlaceContext>
        </>
      )}
      <OverlaySpinner visible={busy} />
      {!meeting && state === 'loading' && <PlaceholderRows count={4} avatarSize={Metrics.icons.small} />}
      {!meeting && state === 'forbidden' && <BlankSlate icon="lock_full" title={t('error.cannotAccessEvent')} />}
      {!meeting && state === 'gone' && <BlankSlate icon="calendar" title={t('event.gone')} />}
      {!meeting && state === 'failed' && <LoadingFailed onRetry={() => reload()} />}
    </>
  );
}

interface BodyProps {
  meeting: Meeting;
  owner?: Account;
  onOffered: (meeting: Meeting) => void;
}

function Body({ meeting, owner, onOffered }: BodyProps) {
  const { location, description, attachments = [] } = meeting;
  const me = useSelector(getSessionAccount);
  const isTransferable = useSelector((state) => getOwnershipTransferAvailable(state)) && meeting.isHost(me);
  return (
    <ScrollView style={styles.body} contentContainerStyle={styles.content}>
      <MeetingDetailInformation event={meeting} />
      <MeetingAttendeesSummary meeting={meeting} ownerAccount={owner} />
      {isTransferable && (
        <>
          <View style={ApplicationStyles.separator} />
          <OpenOwnershipTransferButton meeting={meeting} onOffered={onOffered} />
        </>
      )}
      {meeting.isBillable() && (
        <>
          <View style={ApplicationStyles.separator} />
          <EventDetailRow icon="info_full">
            <Text style={styles.notice}>{t('calendar.event.ownershipTransferDisabled')}</Text>
          </EventDetailRow>
        </>
      )}
      {meeting.hasLocation() && (
        <>
          <View style={ApplicationStyles.separator} />
          <EventTextField icon="location" fieldTitle={t('calendar.location')} fieldText={location} />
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

interface BottomBarProps {
  meeting: Meeting;
  onAnswered: (meeting: Meeting) => void;
  onMissed: (answered: Meeting) => Promise<boolean>;
  onTransferred: (isQuiet?: boolean) => void;
}

function BottomBar({ meeting, onAnswered, onMissed, onTransferred }: BottomBarProps) {
  const me = useSelector(getSessionAccount);
  const hasTransfers = useSelector((state) => getOwnershipTransferAvailable(state));
  const isPending = hasTransfers && meeting.pendingOwnershipTransfer;
  if (meeting.isHost(me)) return isPending && <PendingOwnershipTransfer meeting={meeting} onChanged={onTransferred} />;
  if (isPending && meeting.ownershipTransferReceiver?.id === me?.id) {
    return <OwnershipTransferInvitation meeting={meeting} onChanged={onTransferred} />;
  }
  if (meeting.isConvocation) {
    return <StateBand color="paleTigerOrange" text={t('event.mandatoryParticipation')} />;
  }
  return <MeetingInvitation meeting={meeting} onUpdated={onAnswered} onMissed={onMissed} />;
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  content: { paddingBottom: Metrics.xlargeMargin },
  notice: { ...Fonts.small(), lineHeight: 22 },
});
