import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconTolvix, type TolvixGlyph } from '../../main/components/icons/glyphs';
import { getRemoteTaskAvailable } from '../../main/session/products';
import { useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Schedule } from '../../models/trades/schedule';

/** Says in one pictogram what is special about a shift: first that it is remote, then its trades, then its notes. */
export function EventListItemIcon({ event }: { event: Schedule }) {
  const knowsRemote = useSelector(getRemoteTaskAvailable);
  const glyph = knowsRemote && event.remote ? 'house' : (glyphOfTrades(event) ?? glyphOfNotes(event));
  if (!glyph) return null;

  const { changeRequestSummary: summary } = event;
  const offers = summary?.isMassTransfer() ? summary.offerCount : 0;
  const propositions =
    summary && (!summary.isProposition || event.isMarketplace() || !event.isPending()) ? summary.propositionCount : 0;
  return (
    <View style={styles.row}>
      {offers > 0 && <Text style={styles.count}>{offers}</Text>}
      <IconBox flat={glyph === 'comment' || glyph === 'split_shift'}>
        <IconTolvix name={glyph} size={Metrics.icons.tiny} color={Colors.wood} />
      </IconBox>
      {propositions > 0 && <Text style={styles.count}>{propositions}</Text>}
    </View>
  );
}

function glyphOfTrades({ changeRequestSummary: summary }: Schedule): TolvixGlyph | undefined {
  if (summary?.isTransfer() && !summary.isMarketplace()) return 'arrow1';
  if (summary?.isExchange()) return 'exchange';
  if (summary?.isMultiOfferTypes()) return 'multi_offer';
  if (summary?.isProposition) return 'proposition';
  if (summary?.isMarketplace()) return 'marketplace';
}

function glyphOfNotes({ comment, annotation, splitted }: Schedule): TolvixGlyph | undefined {
  if (comment) return 'comment';
  if (annotation) return 'note';
  if (splitted) return 'split_shift';
}

/** A small raised box at the end of a row. */
export function IconBox({ flat = false, children }: { flat?: boolean; children: ReactNode }) {
  return <View style={[styles.box, !flat && styles.raised]}>{children}</View>;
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
