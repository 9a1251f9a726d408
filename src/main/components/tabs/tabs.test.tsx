/*
 * Checks which badges and spoken names the tab bar gives, and that the pager keeps its page
 * through layout changes. Tests of the bar go through `show`, which renders it and returns the
 * texts of each tab; those of the pager fire layout, scroll and size events by hand, since nothing
 * is really laid out here.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { ScrollView, Text } from 'react-native';
import { Provider } from 'react-redux';
import { configureStore } from '../../../app/store';
import { setAccountProducts } from '../../session/sessionState';
import { ScrollableTabBar, type TabBarProps } from './ScrollableTabBar';
import { ScrollableTabView, TabPage } from './ScrollableTabView';

/**
 * Shared by the whole file and not reset: the products set in one test are still there in the next
 * ones.
 */
const store = configureStore();
/**
 * Returns one array of texts per tab, label first. The template string turns a numeric count into
 * text, so 9 is compared as '9'.
 */
const show = (tabs: string[], tabBarProps: TabBarProps, goToPage = jest.fn()) => {
  render(
    <Provider store={store}>
      <ScrollableTabBar tabs={tabs} tabBarProps={tabBarProps} activeTab={0} goToPage={goToPage} />
    </Provider>,
  );
  return screen.getAllByRole('tab').map((tab) =>
    within(tab)
      .queryAllByText(/./)
      .map(({ props }) => `${props.children}`),
  );
};

test('a tab counts what is new behind it, up to nine', () => {
  const badgesCounts = { Chat: 9, People: 10, Lists: 0, Elsewhere: 4 };
  // 9 is still written out, 10 turns into the bullet and 0 leaves no badge. `Elsewhere` has no
  // tab, so its count shows nowhere.
  expect(show(['Chat', 'People', 'Lists'], { badgesCounts })).toEqual([['Chat', '9'], ['People', '•'], ['Lists']]);
});

test('communications count only for who has them', () => {
  const badgesCounts = { Communications: 3 };
  expect(show(['Communications'], { badgesCounts })).toEqual([['Communications']]);
  // The bar rendered above is still mounted and listens to the store, hence `act` around the
  // dispatch.
  act(() => void store.dispatch(setAccountProducts(['MESSAGING_HOSPITAL'])));
  expect(show(['Communications'], { badgesCounts })).toEqual([['Communications', '3']]);
});

test('notifications count the actions, not the activities', () => {
  const badgesCounts = { 'Action required': 5, Activity: 7 };
  // The 7 activities become a dot, which has no text, so only the label is found.
  expect(show(['Action required', 'Activity'], { mode: 'notifications', badgesCounts })).toEqual([
    ['Action required', '5'],
    ['Activity'],
  ]);
});

test('tabs of pictograms say what they mean', () => {
  const goToPage = jest.fn();
  show(['check_circle', 'close_circle'], { mode: 'attendees', attendeesCount: [12, 3] }, goToPage);
  // The name joins the spoken answer with the count at the same index, here 3.
  fireEvent.press(screen.getByRole('tab', { name: 'Not coming 3' }));
  expect(goToPage).toHaveBeenCalledWith(1);
});

test('pages keep their place while another screen covers them', () => {
  render(
    <Provider store={store}>
      <ScrollableTabView>
        {['Chat', 'People'].map((label) => (
          <TabPage key={label} tabLabel={label}>
            <Text>{label}</Text>
          </TabPage>
        ))}
      </ScrollableTabView>
    </Provider>,
  );
  const pager = screen.UNSAFE_getByType(ScrollView);
  // A width of 0 must leave the 390 from before in use: 390 / 390 is page 1, whereas dividing by 0
  // would select no tab.
  for (const width of [390, 0]) {
    fireEvent(pager, 'layout', { nativeEvent: { layout: { width } } });
    fireEvent.scroll(pager, { nativeEvent: { contentOffset: { x: 390 } } });
    expect(screen.getByRole('tab', { selected: true })).toHaveTextContent('People');
  }
});

test('a page that is chosen before the pages are laid out is the one they start with', () => {
  const pages = (initialPage: number) => (
    <Provider store={store}>
      <ScrollableTabView initialPage={initialPage}>
        {['Offers', 'Marketplace'].map((label) => (
          <TabPage key={label} tabLabel={label}>
            <Text>{label}</Text>
          </TabPage>
        ))}
      </ScrollableTabView>
    </Provider>
  );
  render(pages(0));
  screen.rerender(pages(1));
  const pager = screen.UNSAFE_getByType(ScrollView);
  const scrollTo = jest.spyOn(pager.instance, 'scrollTo');
  fireEvent(pager, 'layout', { nativeEvent: { layout: { width: 390 } } });
  // Page 1 is already the target from the rerender, so this scrolls to 1 × 390.
  fireEvent(pager, 'contentSizeChange', 780, 600);
  expect(scrollTo).toHaveBeenCalledWith({ x: 390, animated: false });
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent('Marketplace');

  fireEvent.press(screen.getByRole('tab', { name: 'Offers' }));
  // The press has set the target to 0 though no scroll event came, so a new content size mustn't
  // pull the pager back to page 1.
  fireEvent(pager, 'contentSizeChange', 780, 500);
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 0, animated: false });
});
