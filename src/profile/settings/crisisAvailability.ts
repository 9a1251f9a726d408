import type { Moment } from 'moment-timezone';
import { nowWithTimezone } from '../../i18n/dates';
import { type Json, parseTime, recordOf } from '../../models/record';

interface CrisisAvailabilityFields {
  absent: boolean;
  absentNote: string;
  quarantine: boolean;
  quarantineNote: string;
  /** The physician can work from a distance. */
  remote: boolean;
  remoteNote: string;
  infected: boolean;
  infectedNote: string;
  /** The share of clinical activities that was cancelled, in percent; absent until the physician has told it. */
  relieved?: number;
  /** What else the physician could do. */
  comment: string;
  /** The start of the day on which the physician expects to be back. */
  returnDate?: Moment;
}

/** Whether and for what a physician is available during a crisis. */
export class CrisisAvailability extends recordOf<CrisisAvailabilityFields>({
  absent: false,
  absentNote: '',
  quarantine: false,
  quarantineNote: '',
  remote: false,
  remoteNote: '',
  infected: false,
  infectedNote: '',
  relieved: undefined,
  comment: '',
  returnDate: undefined,
}) {
  /** Only who is away has a day to come back. */
  get isAway() {
    return this.absent || this.quarantine || this.infected;
  }

  /** It has to be a coming day. */
  dateError() {
    return this.isAway && !!this.returnDate && !this.returnDate.isAfter(nowWithTimezone().startOf('day'));
  }

  absentNoteError() {
    return this.absent && !this.absentNote;
  }

  relievedMissingError() {
    return this.relieved === undefined;
  }

  relievedValueError() {
    return (this.relieved ?? 0) > 100;
  }

  hasErrors() {
    return this.dateError() || this.absentNoteError() || this.relievedMissingError() || this.relievedValueError();
  }

  static parse(json: Json) {
    return new CrisisAvailability({
      absent: json.absent || false,
      absentNote: json.absentNote || '',
      quarantine: json.quarantine || false,
      quarantineNote: json.quarantineNote || '',
      remote: json.remote || false,
      remoteNote: json.remoteNote || '',
      infected: json.infected || false,
      infectedNote: json.infectedNote || '',
      relieved: json.relieved,
      comment: json.comment || '',
      returnDate: (parseTime(json.returnDate) ?? nowWithTimezone().add(1, 'day')).startOf('day'),
    });
  }

  /** What the service takes: no empty texts, and the day in UTC. */
  static parseParams(form: CrisisAvailability): Json {
    const { returnDate, isAway, ...fields } = form;
    const told = Object.entries(fields).filter(([, value]) => value !== '');
    return { ...Object.fromEntries(told), ...(isAway && { returnDate: returnDate?.toISOString() }) };
  }
}
