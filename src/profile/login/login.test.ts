import { isValid } from './isValid';
import { checkErrors, newPasswordRules } from './passwordRules';

test.each([
  ['ada.moreau@example.org', true],
  ['Élise.Roy@MAIL.Example.Org', true],
  ['"on call"@example.org', true],
  ['ada@[192.168.999.1]', true],
  ['ada..moreau@example.org', false],
  ['.ada@example.org', false],
  ['ada@example.o', false],
  ['ada@example.c0m', false],
  ['ada@exämple.org', false],
  ['ada moreau@example.org', false],
  ['ada@example.org ', false],
])('the address %p', (address, expected) => {
  expect(isValid(address)).toBe(expected);
});

test.each([
  ['Short#1', 'Password must be at least 8 characters.'],
  [
    'Northern_1',
    'Must contain at least one uppercase letter, one lowercase letter, one number, and one special character.',
  ],
  [`Northern#${'1'.repeat(119)}`, 'You reached the limit maximum of 128 characters.'],
  [`Northern#${'1'.repeat(118)}`, undefined],
])('the new password %p', (password, message) => {
  expect(checkErrors(password, newPasswordRules)[0]).toBe(message);
});
