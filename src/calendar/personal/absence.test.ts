import moment from 'moment-timezone';
import { Absence } from './absence';

afterEach(() => moment.tz.setDefault());

test.each(['America/Vancouver', 'America/Halifax', 'Europe/Paris'])(
  'read in %s, an absence stays on its day',
  (zone) => {
    moment.tz.setDefault(zone);
    const absences = [
      { allDay: true, startTime: '2027-03-14T00:00:00-05:00', endTime: '2027-03-15T00:00:00-04:00' },
      { slots: ['night'], startTime: '2027-03-14T23:00:00-04:00', endTime: '2027-03-15T07:00:00-04:00' },
    ].map(Absence.parse);
    const starts = absences.map(({ startTime }) => startTime?.format('YYYY-MM-DD HH:mm'));
    expect(starts).toEqual(['2027-03-14 00:00', '2027-03-14 23:00']);
  },
);
