import { render, screen } from '@testing-library/react-native';
import moment from 'moment-timezone';
import { Account } from '../../models/account';
import { TemporaryReplacementDetails } from './TemporaryReplacementDetails';

test('replacements are told by the clock of the hospital, until they have ended', () => {
  jest.useFakeTimers({ now: moment.tz('2026-03-10T01:30', 'America/Toronto').valueOf() });
  const replacement = (id: number, start: string, end: string, firstName?: string) => ({
    id,
    startTime: moment.tz(`2026-03-${start}`, 'America/Vancouver'),
    endTime: moment.tz(`2026-03-${end}`, 'America/Vancouver'),
    account: firstName ? new Account({ firstName, lastName: 'Beauchamp-Laf' }) : undefined,
  });
  const { rerender } = render(
    <TemporaryReplacementDetails
      replacements={[
        replacement(1, '09T18:00', '09T20:00', 'Ended'),
        replacement(2, '09T22:00', '10T06:00', 'Antoinette'),
        replacement(3, '10T06:00', '10T07:00', 'Antoinette M'),
        replacement(4, '10T07:00', '10T08:00'),
      ]}
    />,
  );
  const texts = screen.getAllByText(/.{3}/).map(({ props }) => props.children);
  expect(texts).toEqual([
    'Temporary replacements',
    'Ongoing',
    'Antoinette Beauchamp-Laf',
    '22:00 - 06:00',
    'Antoinette M Beauchamp...',
    '06:00 - 07:00',
    'Temporary Gap',
    '07:00 - 08:00',
  ]);
  rerender(<TemporaryReplacementDetails replacements={[replacement(1, '09T18:00', '09T20:00', 'Ended')]} />);
  expect(screen.toJSON()).toBeNull();
});
