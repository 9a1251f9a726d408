import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { OverlayHost } from '../../../main/components/overlays/OverlayHost';
import { ask } from '../../../main/navigation/ask';
import { navigationContainer, setRootNavigator } from '../../../main/navigation/NavigationService';
import { stack } from '../../../main/navigation/navigators';
import { playService, signedInStore } from '../../../main/testing/service';
import { ben, cleo } from '../../../models/examples';
import { nightJson } from '../../../models/trades/examples';
import { parseSchedule } from '../../../models/trades/parse';
import { TradeRequest } from '../../../models/trades/tradeRequest';
import { SelectRecipientsButton, SendTradeRequest } from './sendButtons';
import { tradeForm, useTradeForm } from './TradeForm';

const service = playService();
const offers = 'POST api/v2/change_requests';

function Recipients() {
  const { change } = useTradeForm();
  return (
    <>
      <Text onPress={() => change((request) => request.updateParticipant(cleo))}>Cleo</Text>
      <SelectRecipientsButton />
    </>
  );
}
const root = stack({
  shift: () => null,
  ShiftTransferModalNavigator: tradeForm({ shiftRecipientListing: Recipients, shiftTradeForm: SendTradeRequest }),
});

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};
const tap = (text: string) => act(async () => fireEvent.press(screen.getByText(new RegExp(`^${text}$`, 'i'))));
/** Until nothing moves any more. */
const settled = () => waitFor(() => expect(screen.queryByTestId('spinner')).toBeNull(), { timeout: 10_000 });
const shown = () => (navigationContainer.getCurrentRoute() as { name: string } | undefined)?.name;

async function openForm() {
  setRootNavigator(root);
  render(
    <Provider store={signedInStore()}>
      <SafeAreaProvider initialMetrics={metrics}>
        <OverlayHost>
          <NavigationContainer ref={navigationContainer}>
            <root.Container />
          </NavigationContainer>
        </OverlayHost>
      </SafeAreaProvider>
    </Provider>,
  );
  const tradeRequest = TradeRequest.transfer(parseSchedule(nightJson)).updateParticipant(ben);
  let answer: Promise<unknown> = Promise.resolve();
  await act(async () => {
    answer = ask('ShiftTransferModalNavigator', { tradeRequest, isAddingOfferToAlreadyOfferedShift: false });
  });
  return { answer };
}

test('the screens of a form fill one request, and close together once it is sent', async () => {
  service.answers[offers] = {};
  const { answer } = await openForm();
  await tap('Cleo');
  await tap('Continue');
  expect(shown()).toBe('shiftTradeForm');
  await tap('Send');
  await settled();
  expect(await answer).toBe('sent');
  expect(shown()).toBe('shift');
  expect(service.asked).toMatchObject([{ line: offers, body: { to_account_ids: [ben.id, cleo.id] } }]);
});

test('a refused offer stays as it was, to be sent again', async () => {
  service.answers[offers] = 404;
  await openForm();
  await tap('Continue');
  await tap('Send');
  expect(shown()).toBe('shiftTradeForm');
  service.answers[offers] = {};
  await tap('Retry');
  await waitFor(() => expect(shown()).toBe('shift'));
  expect(service.lines()).toEqual([offers, offers]);
  await settled();
});
