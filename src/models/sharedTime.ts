import moment, { type Moment } from 'moment-timezone';

type Method = (this: Moment, ...values: unknown[]) => unknown;
const methods = moment.fn as unknown as Record<string, Method>;

// They change a time in place when they are called with a value; "utc" and "local" always do.
const changing = [
  ...['add', 'subtract', 'startOf', 'endOf', 'set', 'utc', 'local', 'tz', 'utcOffset', 'locale'],
  ...['year', 'quarter', 'month', 'week', 'isoWeek', 'date', 'day', 'weekday', 'isoWeekday', 'dayOfYear'],
  ...['hour', 'minute', 'second', 'millisecond'],
  ...['years', 'months', 'weeks', 'days', 'hours', 'minutes', 'seconds', 'milliseconds'],
];

const shared: typeof methods = Object.create(methods);
for (const name of changing) {
  shared[name] = function (...values) {
    const changes = values.length > 0 || name === 'utc' || name === 'local';
    return methods[name]?.apply(changes ? this.clone() : this, values);
  };
}

/** The time as records hold it, since many screens share them: what would change it in place gives a changed copy. */
export function sharedTime(time: Moment): Moment {
  return Object.setPrototypeOf(time.clone(), shared);
}
