import { type ComponentProps, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { BlankSlate, LoadingFailed } from '../../../main/components/notices/blankSlates';
import { PlaceholderRows } from '../../../main/components/rows/PlaceholderRows';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { Schedule } from '../../../models/trades/schedule';
import { Pager } from '../../days/Pager';
import { ShiftTradeDetail } from '../trades/ShiftTradeDetail';
import { TradeHost } from '../trades/TradeHost';
import { type FetchShifts, useShiftListing } from './useShiftListing';

interface Props {
  /** The other tab is there too, but draws no trades. */
  isShown: boolean;
  shifts: Schedule[];
  /** How many there are on all pages; absent where one answer brings all. */
  total?: number;
  fetch: FetchShifts;
  empty: ComponentProps<typeof BlankSlate>;
}

/** Trades one after the other, each to be answered where it stands. */
export function ShiftListingTab({ isShown, shifts, fetch, empty, ...listing }: Props) {
  const total = listing.total ?? shifts.length;
  const { listed, index, turnTo, load, keep, reload, follow } = useShiftListing(shifts, total, fetch);
  if (!listed.length) {
    if (load === 'failed') return <LoadingFailed onRetry={reload} />;
    return load === 'loaded' ? <BlankSlate {...empty} /> : <PlaceholderRows avatarSize={0} />;
  }
  return (
    <>
      <CarouselHeader
        current={index + 1}
        total={total}
        onBack={() => turnTo(index - 1)}
        onNext={() => turnTo(index + 1)}
      />
      <TradeHost shifts={listed.slice(index, index + 1)} onActionPressed={follow} onUnavailable={follow} keep={keep}>
        {isShown && <Carousel shifts={listed} index={index} onTurn={turnTo} />}
      </TradeHost>
    </>
  );
}

interface CarouselHeaderProps {
  /** From 1. */
  current: number;
  total: number;
  onBack: () => void;
  onNext: () => void;
}

function CarouselHeader({ current, total, onBack, onNext }: CarouselHeaderProps) {
  const isFirst = current === 1;
  const isLast = current >= total;
  return (
    <View style={styles.header}>
      <GlyphButton
        name="chevron"
        label={t('spoken.previousShift')}
        color={Colors.linkBlue}
        disabled={isFirst}
        glyphStyle={styles.back}
        style={isFirst && styles.disabled}
        onPress={onBack}
      />
      <Text aria-live="polite" style={styles.count}>
        {current} / {total}
      </Text>
      <GlyphButton
        name="chevron"
        label={t('spoken.nextShift')}
        color={Colors.linkBlue}
        disabled={isLast}
        style={isLast && styles.disabled}
        onPress={onNext}
      />
    </View>
  );
}

function Carousel({ shifts, index, onTurn }: { shifts: Schedule[]; index: number; onTurn: (index: number) => void }) {
  const { width } = useWindowDimensions();
  const [height, setHeight] = useState(0);
  return (
    <View style={styles.carousel} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      <Pager
        page={index}
        count={shifts.length}
        width={width}
        onTurn={(by) => onTurn(index + by)}
        renderPage={(page) => {
          const shift = shifts[page];
          return (
            shift && (
              <View key={shift.changeRequests[0]?.id} style={{ height, overflow: 'hidden' }}>
                <ShiftTradeDetail shift={shift} />
              </View>
            )
          );
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingHorizontal: Metrics.tightMargin,
    backgroundColor: Colors.primary,
    borderBottomWidth: 1,
    borderColor: Colors.divider,
  },
  back: { transform: [{ rotate: '180deg' }] },
  disabled: { opacity: 0.3 },
  count: Fonts.sub('medium'),
  carousel: { flex: 1 },
});
