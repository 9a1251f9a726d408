import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { useThrottledTap } from '../../../main/components/buttons/useThrottledTap';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { openRoute } from '../../../main/navigation/NavigationService';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Account } from '../../../models/account';
import type { Meeting } from '../../../models/meeting';
import type { Attendee } from '../attendee';
import { EventDetailRow } from '../details/EventDetailRow';
import { areAttendeesLoaded, getAttendees } from '../eventState';

interface Props {
  meeting: Meeting;
  ownerAccount?: Account;
}

/** Who is invited, by whom, and how many have said what. A meeting of one's own with nobody else has no guests. */
export function MeetingAttendeesSummary({ meeting, ownerAccount }: Props) {
  const me = useSelector(getSessionAccount);
  const attendees = useSelector((state) => getAttendees(state, meeting));
  const areLoaded = useSelector((state) => areAttendeesLoaded(state, meeting));
  const count = meeting.getTotalAnswersCount();
  const open = useThrottledTap(() => openRoute('meetingAttendees', { meeting, tabNumber: undefined }));
  if (count <= 1) return null;

  const isMe = ({ account }: Attendee) => account?.id === me?.id;
  const faces = attendees
    // The user's own answer is newer than the list when they have just given it.
    .map((attendee) => (isMe(attendee) ? attendee.set('answer', meeting.answer) : attendee))
    .sort((a, b) => rank(a) - rank(b))
    .slice(0, SHOWN_FACES);
  return (
    <>
      <View style={ApplicationStyles.separator} />
      <Touchable onPress={open} pressedStyle={styles.pressed}>
        <EventDetailRow icon="person" navigable>
          <Text style={styles.count}>{t('event.attendees', { count })}</Text>
          <View style={styles.faces}>
            {faces.map(
              ({ account, answer }) =>
                account && (
                  <AccountAvatar
                    key={account.id}
                    account={account}
                    size={FACE}
                    badgePosition="bottom"
                    renderBadge={() => !meeting.isConvocation && <AnswerBadge answer={answer} />}
                  />
                ),
            )}
            {!areLoaded &&
              faces.length === 0 &&
              Array.from({ length: Math.min(count, SHOWN_FACES) }, (_, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
                <View key={index} style={styles.coming} />
              ))}
            {count > faces.length && faces.length > 0 && <Text style={styles.more}>+{count - faces.length}</Text>}
          </View>
          {!meeting.isHost(me) && (
            // Their name comes later than the rest.
            <View style={styles.owner}>
              {ownerAccount && (
                <>
                  <Text style={styles.name}>{ownerAccount.displayName()}</Text>
                  <Text style={styles.role}>{t('event.ownerTitle')}</Text>
                </>
              )}
            </View>
          )}
        </EventDetailRow>
      </Touchable>
      {!meeting.isConvocation && <MeetingAttendeesNotConvocationSummary meeting={meeting} />}
    </>
  );
}

const SHOWN_FACES = 6;
const FACE = 32;

/** First those who come, last those who don't. */
const rank = ({ answer = 'unanswered' }: Attendee) => ({ yes: 0, unanswered: 1, no: 2 })[answer];

function AnswerBadge({ answer }: Pick<Attendee, 'answer'>) {
  if (answer !== 'yes' && answer !== 'no') return null;
  return (
    <View style={styles.badge}>
      <IconTolvix
        name={answer === 'yes' ? 'check_circle_full' : 'plus_circle_full'}
        size={Metrics.icons.smaller}
        color={answer === 'yes' ? Colors.brightGreen : Colors.brightNightSky}
        style={answer === 'no' && styles.cross}
      />
    </View>
  );
}

/** How many have said yes, no or nothing. Each count opens its part of the list. */
function MeetingAttendeesNotConvocationSummary({ meeting }: { meeting: Meeting }) {
  return (
    <View style={styles.band}>
      <Count label={t('spoken.coming')} meeting={meeting} tabNumber={0} count={meeting.getYesCount()}>
        <IconTolvix name="check_circle_full" size={Metrics.icons.small} color={Colors.brightGreen} />
      </Count>
      <View style={styles.divider} />
      <Count label={t('spoken.notComing')} meeting={meeting} tabNumber={1} count={meeting.getNoCount()}>
        <IconTolvix
          name="plus_circle_full"
          size={Metrics.icons.small}
          color={Colors.disabledText}
          style={styles.cross}
        />
      </Count>
      <View style={styles.divider} />
      <Count label={t('spoken.noAnswer')} meeting={meeting} tabNumber={2} count={meeting.getUnansweredCount()}>
        <View style={styles.disc}>
          <IconTolvix name="question_mark" size={Metrics.icons.xsmaller} color={Colors.primary} />
        </View>
      </Count>
    </View>
  );
}

interface CountProps {
  /** What the pictogram means, for those who can't see it. */
  label: string;
  meeting: Meeting;
  tabNumber: number;
  count: number;
  children: ReactNode;
}

function Count({ label, meeting, tabNumber, count, children }: CountProps) {
  const open = useThrottledTap(() => openRoute('meetingAttendees', { meeting, tabNumber }));
  return (
    <Touchable aria-label={`${label} ${count}`} onPress={open} style={styles.answer} pressedStyle={styles.pressed}>
      {children}
      <Text style={styles.count}>{count}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  pressed: { backgroundColor: Colors.surface.highlighted },
  count: { ...Fonts.sub('medium'), lineHeight: 24 },
  faces: { flexDirection: 'row', alignItems: 'center', gap: Metrics.tightMargin, minHeight: FACE, marginTop: 8 },
  coming: { width: FACE, height: FACE, borderRadius: FACE / 2, backgroundColor: Colors.skeletonBackground },
  more: { ...Fonts.small('medium'), color: Colors.onSurface.secondary, marginLeft: Metrics.tightMargin },
  owner: { minHeight: 44, marginTop: 8 },
  name: { ...Fonts.sub(), lineHeight: 24 },
  role: { ...Fonts.small(), color: Colors.onSurface.secondary, lineHeight: 20 },
  band: { flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.05) },
  answer: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.smallerMargin,
    minHeight: Metrics.button,
  },
  divider: { width: 1, height: '80%', backgroundColor: Colors.divider },
  badge: {
    borderRadius: Metrics.icons.smaller,
    backgroundColor: Colors.primary,
    transform: [{ translateX: 3 }, { translateY: 3 }],
  },
  cross: { transform: [{ rotate: '45deg' }] },
  // As large as the drawings of the glyphs beside it.
  disc: {
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    backgroundColor: Colors.royalBlue,
  },
});
