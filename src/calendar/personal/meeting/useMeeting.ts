import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ContactsAPI } from '../../../contacts/ContactsAPI';
import { t } from '../../../i18n';
import { useIsOpen } from '../../../main/components/lifecycle/useIsOpen';
import { Alert } from '../../../main/components/overlays/Alert';
import { ask, clearWay } from '../../../main/navigation/ask';
import type { ParamsOf } from '../../../main/navigation/routes';
import { useUpToDate } from '../../../main/navigation/useUpToDate';
import { removeNotificationsByTargetId } from '../../../main/push/pushMessages';
import type { RequestFailure } from '../../../main/rest/client';
import { latest } from '../../../main/rest/latest';
import { getUserToken } from '../../../main/session/authenticationState';
import type { AsyncAction } from '../../../main/store/action';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import type { Account } from '../../../models/account';
import type { Meeting } from '../../../models/meeting';
import { withAnswer } from '../../editing/eventChanges';
import { setMeetingToModify } from '../../editing/meeting/meetingState';
import { fetchAttendees, fetchMeetingsAround, findMeeting, refreshEvents } from '../eventActions';
import {
  areAttendeesLoaded,
  attendeesForgotten,
  attendeesRequested,
  getAttendees,
  getInvitationAnswers,
} from '../eventState';
import { getEvents } from '../personalCalendarState';
import { findWholeMeeting } from './findWholeMeeting';

const findOwner =
  (meeting: Meeting): AsyncAction<Promise<Account>> =>
  (_dispatch, getState) =>
    ContactsAPI.fetchContact(getUserToken(getState()), meeting.ownerAccountId);

/** Absent when they can't all be loaded: whoever is missing in the form is uninvited when it is saved. */
const findGuests =
  (meeting: Meeting): AsyncAction<Promise<Account[] | undefined>> =>
  async (dispatch, getState) => {
    const isLoaded = areAttendeesLoaded(getState(), meeting);
    const attendees = isLoaded ? getAttendees(getState(), meeting) : await dispatch(fetchAttendees(meeting));
    return attendees?.flatMap(({ account }) => account ?? []);
  };

/** Without it the service would tell of the first occurrence of a series. */
const startOf = (meeting: Meeting) => (meeting.isRecurrent ? meeting.startText : undefined);

/** How long a meeting is taken for what the service would tell of it, in milliseconds. */
const FRESH = 60_000;

/** The meeting of a detail: at once what the calendar knows of it, then what the service tells, and its changes. */
export function useMeeting(params: ParamsOf<'meeting'>) {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const calendar = useSelector(getEvents);
  const known = findWholeMeeting(calendar, params.eventId, params.selectedDate);
  const [loaded, setLoaded] = useState<Meeting>();
  /** How many answers had been taken when it was asked for. An answer may be slower than the way back here. */
  const [answered, setAnswered] = useState(0);
  const answers = useSelector(getInvitationAnswers);
  const [owner, setOwner] = useState<Account>();
  const [state, setState] = useState<'loading' | 'loaded' | 'failed' | 'forbidden' | 'gone'>('loading');
  const [newLoad] = useState(latest);
  const [newMeeting] = useState(latest);
  /** What stood beside it when it was loaded last, at first in the calendar: none of that can be this meeting, moved. */
  const around = useRef(Promise.resolve(calendar.meetings));
  /** The meeting, once its load and that of its attendees have ended; absent when it couldn't be loaded. */
  const current = useRef<Promise<Meeting | undefined>>(undefined);

  /** An answer under way comes upon the same move as the screen itself. */
  const toldStart = useRef<string>(undefined);
  const tellOfMove = (before: Meeting, now?: Meeting) => {
    if (!now || now.startTime?.isSame(before.startTime)) return false;
    if (now.startText !== toldStart.current) Alert.alert(t('event.moved'));
    toldStart.current = now.startText;
    return true;
  };
  /** Nobody else has to know of a move at once. */
  const tellWhoHasToAnswer = (now: Meeting) => {
    if (loaded && now.isPending()) tellOfMove(loaded, now);
  };

  /** What the user hasn't asked for comes or fails quietly. */
  const fetch = async (id: number, start?: string, isQuiet = false) => {
    const isLatest = newLoad();
    const isNewest = newMeeting();
    if (!isQuiet) setState('loading');
    const answeredBefore = answers.length;
    try {
      const before = around.current;
      const meeting = await dispatch(findMeeting({ id, startText: start, isRecurrent: !!start }, before));
      if (!isLatest()) return;
      if (meeting.isRecurrent) around.current = dispatch(fetchMeetingsAround(meeting.startTime)).catch(() => before);
      const attendees = dispatch(fetchAttendees(meeting));
      const organiser = await dispatch(findOwner(meeting));
      if (!isLatest()) return;
      if (isQuiet) tellWhoHasToAnswer(meeting);
      setOwner(organiser);
      // Who answers before everything is there has got a newer one with the answer.
      if (isNewest()) {
        setLoaded(meeting);
        setAnswered(answeredBefore);
      }
      setState('loaded');
      removeNotificationsByTargetId('meeting', id);
      await attendees;
      return meeting;
    } catch (failure) {
      if (!isLatest()) return;
      const { status } = failure as Partial<RequestFailure>;
      const reason = status === 404 ? 'gone' : status === 403 ? 'forbidden' : 'failed';
      if (loaded && reason === 'failed') {
        // What is held stays as it was, and the form asks once more.
        loadedAt.current = 0;
        setState('loaded');
        if (!isQuiet) Alert.alert(t('error.unexpectedError'));
        return;
      }
      // The screen says why it has nothing to show.
      setLoaded(undefined);
      setState(reason);
    }
  };
  const isOpen = useIsOpen();
  const loadedAt = useRef(0);
  const load = (id: number, start?: string, isQuiet?: boolean) => {
    // What was changed here may be answered after the screen has gone.
    if (!isOpen()) return;
    loadedAt.current = Date.now();
    current.current = fetch(id, start, isQuiet);
    return current.current;
  };

  const leave = useEffectEvent(() => {
    newLoad();
    if (loaded) dispatch(attendeesForgotten(loaded));
  });
  useEffect(() => () => leave(), []);

  const update = (meeting: Meeting) => {
    newMeeting();
    setLoaded(meeting);
  };

  const reload = (isQuiet?: boolean, meeting = loaded) =>
    load(meeting?.id ?? params.eventId, meeting ? startOf(meeting) : params.selectedDate, isQuiet);

  /** Shows what has become of a meeting that the user has answered as it was before. Gives whether they were told of it. */
  const findAgain = async (answered: Meeting) => {
    const found = await dispatch(findMeeting(answered, around.current)).catch(() => undefined);
    const isMoved = tellOfMove(answered, found);
    const now = await reload(false, found);
    // The screen says why it has nothing to show, unless it has gone.
    return isMoved || (!now && isOpen());
  };

  useUpToDate((occasion) => {
    if (occasion === 'opened') return load(params.eventId, params.selectedDate);
    if (state !== 'loading') return reload(state === 'loaded');
  }, params);

  const [preparing, setPreparing] = useState(false);
  /** The form takes over what is loaded beside the meeting, so it waits for that. Others may have invited somebody since. */
  const edit = async () => {
    setPreparing(true);
    if (Date.now() - loadedAt.current > FRESH) reload();
    const meeting = await current.current;
    const guests = meeting && (await dispatch(findGuests(meeting)));
    setPreparing(false);
    if (!meeting || !navigation.isFocused()) return;
    if (!guests) {
      Alert.alert(t('error.unexpectedError'));
      return;
    }
    if (!clearWay('MeetingModalNavigator')) return;
    dispatch(setMeetingToModify(meeting, guests));
    const saved = await ask('MeetingModalNavigator', { meeting, isConvocation: meeting.isConvocation });
    if (!saved?.meetingId) return;
    // If it can't be loaded again, nobody knows who is invited by now: the list only stays in view.
    dispatch(attendeesRequested(meeting, 0));
    load(saved.meetingId, saved.nearestOccurrence);
    dispatch(refreshEvents(meeting.startTime));
  };

  const hasFailed = state !== 'loading' && state !== 'loaded';
  return {
    meeting: loaded ? answers.slice(answered).reduce(withAnswer, loaded) : hasFailed ? undefined : known,
    /** It heads the screen even when the rest can't be loaded. */
    known,
    owner,
    state,
    /** It changes, or its form is about to open. */
    busy: preparing || (!!owner && state === 'loading'),
    /** Its data come again, after a change or a failure. */
    reload: (isQuiet?: boolean) => void reload(isQuiet),
    update,
    findAgain,
    edit,
  };
}
