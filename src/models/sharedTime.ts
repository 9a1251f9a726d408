import moment, { type Moment } from 'moment-timezone';

const changes = ['add', 'subtract', 'startOf', 'endOf', 'set', 'tz', 'utc', 'local', 'utcOffset', 'locale'] as const;
const parts = ['year', 'month', 'week', 'isoWeek', 'date', 'day', 'isoWeekday', 'hour', 'minute', 'second'] as const;

type Method = (this: Moment, ...values: unknown[]) => unknown;

const shared: Record<string, Method> = Object.create(moment.fn);
for (const name of [...changes, ...parts]) {
  const method = moment.fn[name] as Method;
  const reads = name !== 'utc' && name !== 'local';
  shared[name] = function (...values) {
    return method.apply(reads && !values.length ? this : this.clone(), values);
  };
}

/** The time as records hold it, since many screens share them: what would change it in place gives a changed copy. */
export function sharedTime(time: Moment): Moment {
  return Object.setPrototypeOf(time.clone(), shared);
}
