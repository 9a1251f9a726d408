import { t } from '../../i18n';

/** What a text has to be; the rules are tested in the order in which they are named. */
interface Rules {
  required?: true;
  minlength?: number;
  /** The first length that is too long. */
  maxlength?: number;
  /** Each is found somewhere in the text. */
  pattern?: RegExp[];
  identical?: string;
}

const tests: { [Kind in keyof Rules]-?: (text: string, parameter: NonNullable<Rules[Kind]>) => boolean } = {
  required: (text) => text !== '',
  minlength: (text, length) => text.length >= length,
  maxlength: (text, length) => text.length < length,
  pattern: (text, patterns) => patterns.every((pattern) => pattern.test(text)),
  identical: (text, other) => text === other,
};

function getErrorMessage(kind: keyof Rules, { minlength = 0, maxlength = 0 }: Rules) {
  switch (kind) {
    case 'minlength':
      return t('profile.validation.minlength', { minlength });
    case 'maxlength':
      return t('profile.validation.maxlength', { maxlength });
    case 'identical':
      return t('profile.validation.differentPasswords');
    default:
      return t(`profile.validation.${kind}`);
  }
}

/** The messages of the rules that a text breaks. */
export const checkErrors = (text: string, rules: Rules) =>
  (Object.keys(rules) as (keyof Rules)[])
    .filter((kind) => !tests[kind](text, rules[kind] as never))
    .map((kind) => getErrorMessage(kind, rules));

export const LONGEST_PASSWORD = 128;

export const newPasswordRules: Rules = {
  required: true,
  minlength: 8,
  maxlength: LONGEST_PASSWORD,
  pattern: [/\d/, /[A-Z]/, /[a-z]/, /[#?!@$%^&*-]/],
};
