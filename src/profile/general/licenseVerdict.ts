import type { ComponentProps } from 'react';
import { displayDate, t } from '../../i18n';
import { settings } from '../../main/settings';
import type { AccountKind } from '../../models/accountKind';
import { LICENSE_MAX_LENGTH, type License } from '../../models/license';
import { parseTime } from '../../models/record';
import type { ProfileBannerMessage } from '../ProfileBannerMessage';

type Banner = ComponentProps<typeof ProfileBannerMessage>;

const support = () => ({ supportUrl: settings.supportUrl });
const banners = {
  missing: (): Banner => ({ type: 'info', message: t('profile.licenseValidation.notValidatedInfo') }),
  taken: (): Banner => ({ type: 'error', message: t('profile.licenseValidation.duplicatedError', support()) }),
  invalid: (): Banner => ({ type: 'error', message: t('profile.licenseValidation.invalidLicenseError', support()) }),
  failed: (): Banner => ({ type: 'error', message: t('profile.licenseValidation.APIError', support()) }),
  samePlace: (): Banner => ({ type: 'error', message: t('profile.validation.licensesSameTerritoryError') }),
};

export const missingLicenseBanner = banners.missing;

function onDay(text: string, time?: string) {
  const day = parseTime(time);
  return day ? `${text} ${displayDate('day_month_year', day)}` : text;
}

/** What the service says of a licence that it was asked to validate. */
export function validationBanner({ validation }: License): Banner | undefined {
  switch (validation?.state) {
    case 'pending':
      return { type: 'warning', message: onDay(t('profile.licenseValidation.pendingBanner'), validation.createdAt) };
    case 'validated':
      return { type: 'success', message: onDay(t('profile.licenseValidation.validatedOn'), validation.validatedAt) };
    case 'invalid':
      return banners.invalid();
    case 'api_error':
      return banners.failed();
  }
}

/** Whether somebody else holds the number; absent until there is something to ask. */
export type LicenseCheck = 'asking' | 'free' | 'taken' | 'failed';

interface LicenseFacts {
  /** As it is typed. One that was changed has no state of validation. */
  license: License;
  kind?: AccountKind;
  /** The product by which the service validates licences. */
  isValidationOffered: boolean;
  /** The account needs a licence of Quebec, and has none. */
  lacksQuebec: boolean;
  /** Another licence of the account is of the same place. */
  isSamePlace: boolean;
  check?: LicenseCheck;
}

/** What the screen of a licence allows, what it says, and whether the licence can be saved. */
export function judgeLicense({ license, kind, isValidationOffered, lacksQuebec, isSamePlace, check }: LicenseFacts) {
  const number = `${license.number ?? ''}`;
  const isQuebec = license.isQC();
  const usualLength = kind?.getLicenseRequiredLength() ?? LICENSE_MAX_LENGTH;
  const isKindValidated = isValidationOffered && !!kind?.requiresLicenseValidation();
  const isValidated = isKindValidated && isQuebec;
  const isLocked = isValidated && license.isPending();
  const isMalformed = isValidated && number !== '' && !kind?.getLicenseRequiredFormat().test(number);
  const hasMask = isValidationOffered && isQuebec && !isLocked && !!kind?.hasLicenseFormat();

  const shown: (Banner | undefined)[] = [];
  if (isKindValidated && !number && (isQuebec || (!license.territory && lacksQuebec))) shown.push(banners.missing());
  if (isValidated && number) {
    if (!license.isValidated()) shown.push(validationBanner(license));
    if (check === 'taken') shown.push(banners.taken());
    if (check === 'failed' && !license.hasAPIError()) shown.push(banners.failed());
  }
  if (isSamePlace) shown.push(banners.samePlace());
  const said = shown.filter((banner) => banner !== undefined);

  return {
    isLocked,
    isMalformed,
    canBeCleared: number !== '' && !(isQuebec && (license.isPending() || license.isValidated())),
    /** Other places have numbers of their own kind. What is too long already is left for the user to correct. */
    maxLength: isQuebec ? Math.max(usualLength, number.length) : LICENSE_MAX_LENGTH,
    hasDigitsOnly: isQuebec && !kind?.isAResidentKind(),
    missingDigits: hasMask ? Math.max(usualLength - number.length, 0) : 0,
    /** Number and place are there to be compared with those of others. */
    canBeChecked: !!number && !!license.territory && (!isKindValidated || number.length === usualLength),
    banners: said,
    canBeSaved:
      license.isValid() &&
      !isLocked &&
      !isMalformed &&
      !(isValidated && check === 'asking') &&
      !said.some(({ type }) => type === 'error'),
  };
}
