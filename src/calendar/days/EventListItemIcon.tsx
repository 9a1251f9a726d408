/*
 * Picks the one pictogram that stands for a shift and draws it in a small box, with counts beside
 * it where there are offers or propositions. The choice runs through a fixed order and stops at
 * the first match, so a shift with both a trade and a comment shows only the trade. The glyph
 * found then serves as the key to its spoken text. The box is exported on its own for signs of
 * other kinds of events.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type TextKey, t } from '../../i18n';
import { IconTolvix, type TolvixGlyph } from '../../main/components/icons/glyphs';
import { getRemoteTaskAvailable } from '../../main/session/products';
import { useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Schedule } from '../../models/trades/schedule';

/** The pictograms of a shift, and what screen readers say for them. */
const meanings = {
  house: 'trades.remote',
  arrow1: 'trades.offerInProgress.transfer',
  exchange: 'trades.offerInProgress.exchange',
  multi_offer: 'trades.offerInProgress.multiple',
  proposition: 'trades.offerInProgress.exchange',
  marketplace: 'trades.options.marketplace',
  comment: 'calendar.event.comment',
  note: 'calendar.annotation',
  split_shift: 'calendar.event.splitted',
} as const satisfies Partial<Record<TolvixGlyph, TextKey>>;
/**
 * Ties the two helpers below to the table: they can't return a glyph that has no text for screen
 * readers.
 */
type ShiftGlyph = keyof typeof meanings;

/** Says in one pictogram what is special about a shift: first that it is remote, then its trades, then its notes. */
export function EventListItemIcon({ event }: { event: Schedule }) {
  const knowsRemote = useSelector(getRemoteTaskAvailable);
  // Without the product a remote shift is treated like any other and goes on to its trades and
  // notes.
  const glyph = knowsRemote && event.remote ? 'house' : (glyphOfTrades(event) ?? glyphOfNotes(event));
  // Counts aren't shown alone: with no glyph, nothing is drawn.
  if (!glyph) return null;

  const { changeRequestSummary: summary } = event;
  // Stands before the box, and only for mass transfers.
  const offers = summary?.isMassTransfer() ? summary.offerCount : 0;
  // Stands after the box. A proposition that is still pending and not on the marketplace shows no
  // count; once it is no longer pending, or if it is on the marketplace, propositionCount is shown
  // if above 0.
  const propositions =
    summary && (!summary.isProposition || event.isMarketplace() || !event.isPending()) ? summary.propositionCount : 0;
  return (
    <View style={styles.row}>
      {offers > 0 && <Text style={styles.count}>{offers}</Text>}
      <IconBox label={t(meanings[glyph])} flat={glyph === 'comment' || glyph === 'split_shift'}>
        <IconTolvix name={glyph} size={Metrics.icons.tiny} color={Colors.wood} />
      </IconBox>
      {propositions > 0 && <Text style={styles.count}>{propositions}</Text>}
    </View>
  );
}

/**
 * The order matters, as a request may answer yes to several of these. A transfer on the
 * marketplace is passed over by the first check and can still end as 'marketplace' in the last.
 * Without a summary the result is undefined, which lets the notes have their turn.
 */
function glyphOfTrades({ changeRequestSummary: summary }: Schedule): ShiftGlyph | undefined {
  if (summary?.isTransfer() && !summary.isMarketplace()) return 'arrow1';
  if (summary?.isExchange()) return 'exchange';
  if (summary?.isMultiOfferTypes()) return 'multi_offer';
  if (summary?.isProposition) return 'proposition';
  if (summary?.isMarketplace()) return 'marketplace';
}

/**
 * An empty comment or annotation counts as none, and the next one is tried.
 */
function glyphOfNotes({ comment, annotation, splitted }: Schedule): ShiftGlyph | undefined {
  if (comment) return 'comment';
  if (annotation) return 'note';
  if (splitted) return 'split_shift';
}

interface IconBoxProps {
  /** What the pictogram means, for those who can't see it. */
  label: string;
  /**
   * Leaves out the shadow, as for the comment and split shift glyphs.
   */
  flat?: boolean;
  children: ReactNode;
}

/** A small raised box at the end of a row. */
export function IconBox({ label, flat = false, children }: IconBoxProps) {
  return (
    <View role="img" aria-label={label} style={[styles.box, !flat && styles.raised]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.tightMargin },
  count: { ...Fonts.small('medium'), color: Colors.wood },
  box: {
    width: Metrics.icons.normal,
    height: Metrics.icons.normal,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Metrics.radius.buttonCorners,
    backgroundColor: Colors.primary,
  },
  raised: { boxShadow: `0 1px 3px ${Colors.hexToRGBA(Colors.wood, 0.3)}` },
});
