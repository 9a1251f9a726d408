import { fireEvent, render, screen } from '@testing-library/react-native';
import { act } from 'react';
import type { WebPageProps } from '../../platform/WebPage';
import { ServicePage } from './ServicePage';

let mockPage: WebPageProps | undefined;
jest.mock('../../platform/WebPage', () => ({
  WebPage: (props: WebPageProps) => {
    mockPage = props;
    return null;
  },
}));

test('a page that did not come can be asked for again', () => {
  render(<ServicePage address="https://login.tolvix.example/en" />);
  act(() => {
    mockPage?.onError?.();
    // The phone counts its own page about the failure as loaded.
    mockPage?.onLoad?.();
  });
  mockPage = undefined;

  fireEvent.press(screen.getByText('Retry'));
  expect(mockPage).toMatchObject({ address: 'https://login.tolvix.example/en' });
  expect(screen.getByTestId('spinner')).toBeTruthy();
  act(() => mockPage?.onLoad?.());
  expect(screen.queryByTestId('spinner')).toBeNull();
});
