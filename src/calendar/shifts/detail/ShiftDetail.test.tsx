import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { OverlayHost } from '../../../main/components/overlays/OverlayHost';
import { setAccountProducts, setGroupProducts } from '../../../main/session/sessionState';
import { playService, signedInStore } from '../../../main/testing/service';
import { benJson } from '../../../models/examples';
import { detailOf, nightJson } from '../../../models/trades/examples';
import { parseSchedule } from '../../../models/trades/parse';
import { ShiftDetail } from './ShiftDetail';

const service = playService();
const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};

function show(shift: object, products: string[] = ['SHIFT_TRADE', 'MARKETPLACE']) {
  const store = signedInStore();
  const schedule = parseSchedule({ ...detailOf(nightJson), transferable: true, ...shift });
  store.dispatch(setGroupProducts({ [`${schedule.group?.id}`]: products }));
  store.dispatch(setAccountProducts(['HOSPITAL_REMOTE_TASK']));
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={metrics}>
        <OverlayHost>
          <ShiftDetail shift={schedule} />
        </OverlayHost>
      </SafeAreaProvider>
    </Provider>,
  );
}

const promotion = 'Transfer, exchange and marketplace shift offering';

test.each<[string, object, string[] | undefined, string[]]>([
  ['one’s own shift can be offered', {}, undefined, ['Trade', 'Transfer', 'Marketplace']],
  ['not on a marketplace that isn’t there', {}, ['SHIFT_TRADE'], ['Trade', 'Transfer']],
  ['not in a group without trades', {}, ['MARKETPLACE'], [promotion]],
  ['not when it must stay', { transferable: false }, undefined, []],
  ['not when it is a colleague’s', { account: benJson }, undefined, []],
])('%s', (_, shift, products, offered) => {
  show(shift, products);
  const texts = ['Trade', 'Transfer', 'Marketplace', promotion];
  expect(texts.filter((text) => screen.queryByText(text))).toEqual(offered);
});

test('only the holder says that a shift is done from elsewhere', () => {
  show({ account: benJson, remote: true });
  expect(screen.getByRole('switch')).toBeChecked();
  expect(screen.getByRole('switch')).toBeDisabled();
});

test('the switch for remote work goes back when that isn’t saved', async () => {
  service.answers[`PATCH api/v2/schedule_events/${nightJson.id}/remote_work`] = 500;
  show({ remote: false });
  await act(async () => fireEvent.press(screen.getByRole('switch')));
  expect(service.asked[0]).toMatchObject({ body: { remote: true } });
  expect(screen.getByRole('switch')).not.toBeChecked();
  expect(screen.getByText('There was a network error. Please try again.')).toBeTruthy();
});
