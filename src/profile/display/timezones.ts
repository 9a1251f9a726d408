import { t } from '../../i18n';
import type { Account } from '../../models/account';
import { Timezone } from '../../models/timezone';

export const describeTimezone = ({ utcOffset, name }: Timezone, between = ' ') => `GMT${utcOffset}${between}${name}`;

/** Until the service has named its zones, the account's own name for it has to do. */
export function getTimezoneToDisplay(timezones: Timezone[], current: Account['timezone']) {
  const known = Timezone.findCurrentTimezone(timezones, current);
  if (known) return describeTimezone(known);
  return (timezones.length === 0 && current?.tzInfo) || t('profile.selectATimezone');
}
