import {
  Children,
  isValidElement,
  type ReactElement,
  type ReactNode,
  useDeferredValue,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Colors } from '../../theme';
import { ScrollableTabBar, type TabBarProps } from './ScrollableTabBar';

interface PageProps {
  /** The name of its tab: a text, or a glyph where the tabs show glyphs. */
  tabLabel: string;
  children: ReactNode;
}

/** One of the pages of a `ScrollableTabView`. */
export const TabPage = ({ children }: PageProps) => children;

type MaybePage = ReactElement<PageProps> | boolean | null | undefined;

interface Props {
  /** Absent ones are passed over. */
  children: MaybePage | MaybePage[];
  tabBarProps?: TabBarProps;
  /** Shown at first, and turned to when it becomes another one. */
  initialPage?: number;
  scrollEnabled?: boolean;
  /** Shows the pages below each other, without tabs. */
  hideTabView?: boolean;
  /** Another page shows, swiped to or chosen. */
  onTurn?: (index: number) => void;
}

/** Pages side by side, to be swiped or chosen by their tabs. */
export function ScrollableTabView({
  children,
  tabBarProps,
  initialPage = 0,
  scrollEnabled = true,
  hideTabView = false,
  onTurn,
}: Props) {
  const pager = useRef<ScrollView>(null);
  const [activeTab, setActiveTab] = useState(initialPage);
  const [width, setWidth] = useState(useWindowDimensions().width);
  // Nobody waits for a page that isn't shown yet.
  const showsAll = useDeferredValue(true, false);
  const pages = Children.toArray(children).filter((child) => isValidElement<PageProps>(child));
  // The pages may not be laid out yet: then they start with this one.
  const [asked, setAsked] = useState(initialPage);
  if (asked !== initialPage) {
    setAsked(initialPage);
    setActiveTab(initialPage);
  }
  /** Where the pages are, or are on their way to. */
  const target = useRef(0);
  const turnTo = (index: number, animated: boolean) => {
    target.current = index;
    pager.current?.scrollTo({ x: index * width, animated });
  };
  const turn = useEffectEvent(() => {
    // At once: the pages on the way would pass for chosen ones.
    if (target.current !== initialPage) turnTo(initialPage, false);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it turns when the page changes
  useEffect(() => turn(), [initialPage]);

  const showTab = (index: number) => {
    if (index === activeTab) return;
    target.current = index;
    setActiveTab(index);
    onTurn?.(index);
  };
  const goToPage = (index: number) => {
    turnTo(index, true);
    tabBarProps?.onPressTab?.(index);
  };
  if (hideTabView) return pages;

  return (
    <View style={styles.view}>
      <ScrollableTabBar
        tabBarProps={tabBarProps}
        tabs={pages.map((page) => page.props.tabLabel)}
        activeTab={activeTab}
        goToPage={goToPage}
      />
      <ScrollView
        ref={pager}
        horizontal
        pagingEnabled
        scrollEnabled={scrollEnabled}
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        style={styles.pager}
        // A screen that lies below another has no width in a browser, and must come back to the same page.
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || width)}
        // The first page, one that was chosen before they were laid out, and the same again when the screen has been turned.
        onContentSizeChange={() => pager.current?.scrollTo({ x: target.current * width, animated: false })}
        onScroll={({ nativeEvent }) => showTab(Math.round(nativeEvent.contentOffset.x / width))}
      >
        {pages.map((page, index) => (
          <View key={page.key} aria-hidden={index !== activeTab} style={{ width, height: '100%' }}>
            {(showsAll || index === activeTab) && page}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1 },
  pager: { flex: 1, backgroundColor: Colors.paleBlueBackground },
});
