/*
 * Shows the date, time and text inputs with live state, so each can be tried by hand. One moment
 * held in state feeds the date inputs as well as the read-only interval displays, so a new choice
 * in an input redraws them all. The end of the interval is not stored but derived from that moment
 * on each render. The text inputs keep their strings in separate state.
 */
import moment from 'moment-timezone';
import { useState } from 'react';
import { View } from 'react-native';
import { t } from '../i18n';
import { DateTimeInput } from '../main/components/dates/DateTimeInput';
import { FormattedTime } from '../main/components/dates/FormattedTime';
import {
  DateTimeIntervalInformation,
  SplittedIndicator,
  TimeIntervalInformation,
} from '../main/components/dates/intervals';
import { IconInput } from '../main/components/inputs/IconInput';
import { SearchBar } from '../main/components/inputs/SearchBar';
import { SearchInput } from '../main/components/inputs/SearchInput';
import { IconTextField } from '../main/components/SharedComponents';
import { ApplicationStyles, Colors, Fonts } from '../main/theme';
import { GalleryPage, Specimen } from './GalleryPage';
import { people } from './people';

/**
 * The call to moment() makes a fresh object each time, so subtract, which changes a moment in
 * place, touches nothing shared. The result counts back from the moment of the render: ago(23,
 * 'hours') is 23 hours before now.
 */
const ago = (amount: number, unit: moment.unitOfTime.DurationConstructor) => moment().subtract(amount, unit);

export function FormsPage() {
  // Without an offset in the string, this is 08:00 in the zone moment uses by default. The object
  // is shared by everything below that takes time, so derive other moments from clones of it.
  const [time, setTime] = useState(moment('2026-03-10T08:00'));
  const [comment, setComment] = useState('');
  // Both search inputs write here, but only the first shows it. The second is given a fixed query
  // and an owner, so text it reports turns up in the first.
  const [query, setQuery] = useState('');
  const [city, setCity] = useState('');
  // The clone is needed because add changes a moment in place; without it every render would push
  // the stored time on by eight hours. From 08:00 the end is 16:00 on the same day.
  const end = time.clone().add(8, 'hours');
  // The intervals run over eight hours, three days and one month, each from its own clone, to show
  // how the formatting changes with the span. In the list of past times the callback's parameter
  // hides the imported moment, so the library can't be called inside it. Its keys are
  // milliseconds, which stay distinct because the five amounts lie far apart.
  return (
    <GalleryPage title="Forms, dates">
      <Specimen name="Times to choose">
        <DateTimeInput mode="datetime" label={t('event.begins')} value={time} onDateChange={setTime} interval={5} />
        <View style={ApplicationStyles.separator} />
        <DateTimeInput
          mode="time"
          label={t('event.ends')}
          value={time}
          minDate={moment('2026-03-10T09:00')}
          maxDate={moment('2026-03-10T17:00')}
          onDateChange={setTime}
        />
        <View style={ApplicationStyles.separator} />
        <DateTimeInput disabled mode="datetime" label={t('event.ends')} value={end} onDateChange={setTime} />
        <View style={ApplicationStyles.separator} />
        <DateTimeInput mode="datetime" label={t('event.addGuests')} value={time} onDateChange={setTime} />
      </Specimen>
      <Specimen name="Times to read" inset>
        <DateTimeIntervalInformation startTime={time} endTime={end} />
        <DateTimeIntervalInformation startTime={time} endTime={time.clone().add(3, 'days')} />
        <DateTimeIntervalInformation startTime={time} endTime={time.clone().add(1, 'month')} />
        <TimeIntervalInformation specialTime startTime={time} endTime={end} />
        <TimeIntervalInformation startTime={time} endTime={end} shift={{ isAllDay: () => true }} />
        <SplittedIndicator task={{ startTime: time, endTime: end }} />
      </Specimen>
      <Specimen name="Times from now" inset>
        {[ago(1, 'minute'), ago(23, 'hours'), ago(3, 'days'), ago(20, 'days'), ago(2, 'years')].map((moment) => (
          <FormattedTime key={moment.valueOf()} capitalize isLongFormat time={moment} style={Fonts.small()} />
        ))}
        <FormattedTime isTimeStamp time={ago(3, 'days')} style={Fonts.small()} />
      </Specimen>
      <Specimen name="Texts">
        <IconInput
          multiline
          icon="comment"
          header={t('calendar.event.comment')}
          placeholder={t('calendar.event.addComment')}
          content={comment}
          onChangeText={setComment}
        />
        <IconInput icon="location" header={t('contact.contacts')} content="Room 4, ground floor" />
        <View style={{ backgroundColor: Colors.wood }}>
          <IconTextField icon="search_16x16" placeholder={t('search')} />
        </View>
      </Specimen>
      <Specimen name="Search">
        <SearchInput query={query} placeholder={t('search')} onTextChanged={setQuery} onCancel={() => setQuery('')} />
        <View style={ApplicationStyles.separator} />
        <SearchInput query="" selectedOwner={people[2]} onTextChanged={setQuery} onCancel={() => setQuery('')} />
        <SearchBar value={city} onQueryChange={setCity} placeholder={t('profile.searchCity')} />
      </Specimen>
    </GalleryPage>
  );
}
