import { Colors } from '../main/theme/colors';
import { type Json, recordOf } from './record';

export const AccountStatusTypes = {
  ONLINE: 'online',
  ABSENT: 'absent',
  BUSY: 'busy',
  OFFLINE: 'offline',
  HIDDEN: 'hidden',
} as const;

const colors: Record<string, string> = {
  online: Colors.brightGreen,
  absent: Colors.rainPurple,
  busy: Colors.paleTigerOrange,
  offline: Colors.disabled,
  hidden: Colors.disabled,
};

interface AccountStatusFields {
  /** The id of the account whose presence this is. */
  id?: number;
  type?: string;
  /** The text that the person wrote with the status. */
  custom?: string;
}

export class AccountStatus extends recordOf<AccountStatusFields>({
  id: undefined,
  type: undefined,
  custom: undefined,
}) {
  getStatusColor() {
    return colors[this.type ?? ''] ?? Colors.transparent;
  }

  isOnline() {
    return this.type === AccountStatusTypes.ONLINE;
  }

  static parse(json: Json) {
    return new AccountStatus({ id: json.id, type: json.type || AccountStatusTypes.OFFLINE, custom: json.custom });
  }

  /** The presence that stands inside the JSON of an account. */
  static parseAccount(json: Json) {
    return AccountStatus.parse({ ...json.status, id: json.id });
  }
}
