import { FlashList } from '@shopify/flash-list';
import { ContactListItem } from '../../../contacts/ContactListItem';
import { t } from '../../../i18n';
import { BackButton } from '../../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { BlankSlate, LoadingFailed } from '../../../main/components/notices/blankSlates';
import { PlaceholderRows } from '../../../main/components/rows/PlaceholderRows';
import { TabBarModes } from '../../../main/components/tabs/ScrollableTabBar';
import { ScrollableTabView, TabPage } from '../../../main/components/tabs/ScrollableTabView';
import { openRoute } from '../../../main/navigation/NavigationService';
import { useLoaded } from '../../../main/navigation/useLoaded';
import { useParams } from '../../../main/navigation/useParams';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import type { Meeting } from '../../../models/meeting';
import type { Attendee } from '../attendee';
import { fetchAttendees } from '../eventActions';
import { areAttendeesLoaded, getAttendees } from '../eventState';
import { getGroupColor } from '../personalCalendarState';

declare module '../../../main/navigation/routes' {
  interface RouteParams {
    /** The tabs are those who come, those who don't, and those who haven't answered. */
    meetingAttendees: { meeting: Meeting; tabNumber: number | undefined };
  }
}

const pages = [
  { answer: 'yes', icon: 'check_circle' },
  { answer: 'no', icon: 'close_circle' },
  { answer: 'unanswered', icon: 'question_mark_circle' },
] as const;

/** Everybody who is invited, by their answers. Nobody has a choice about a convocation: its list is one. */
export default function MeetingAttendees() {
  const { meeting, tabNumber } = useParams<'meetingAttendees'>();
  const dispatch = useDispatch();
  const color = useSelector((state) => getGroupColor(state, meeting.group));
  const attendees = useSelector((state) => getAttendees(state, meeting));
  const isLoaded = useSelector((state) => areAttendeesLoaded(state, meeting));
  const { hasFailed, load } = useLoaded(async () => !!(await dispatch(fetchAttendees(meeting))));

  const list = (shown: Attendee[]) => {
    if (attendees.length === 0 && !isLoaded) return hasFailed ? <LoadingFailed onRetry={load} /> : <PlaceholderRows />;
    return <AttendeesList attendees={shown} meeting={meeting} />;
  };
  const withAnswer = (answer: Attendee['answer']) => attendees.filter((attendee) => attendee.answer === answer);

  return (
    <>
      <CustomizableSceneHeader
        noElevation
        color={color}
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text={t('event.attendees', { count: meeting.getTotalAnswersCount() })} />}
      />
      {meeting.isConvocation ? (
        list(pages.flatMap(({ answer }) => withAnswer(answer)))
      ) : (
        <ScrollableTabView
          initialPage={tabNumber}
          tabBarProps={{
            mode: TabBarModes.ATTENDEES,
            attendeesCount: meeting.getAttendeesAnswerCounts(),
            tabsColor: color,
          }}
        >
          {pages.map(({ answer, icon }) => (
            <TabPage key={answer} tabLabel={icon}>
              {list(withAnswer(answer))}
            </TabPage>
          ))}
        </ScrollableTabView>
      )}
    </>
  );
}

function AttendeesList({ attendees, meeting }: { attendees: Attendee[]; meeting: Meeting }) {
  if (attendees.length === 0) return <BlankSlate icon="person" title={t('event.guestCount', { count: 0 })} />;
  return (
    <FlashList
      data={attendees}
      keyExtractor={({ account }) => `${account?.id}`}
      renderItem={({ item: { account } }) =>
        account ? (
          <ContactListItem
            contact={account}
            event={meeting}
            onPress={() => openRoute('calendarProfile', { account, group: undefined })}
          />
        ) : null
      }
    />
  );
}
