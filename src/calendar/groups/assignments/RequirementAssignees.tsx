import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { holdsWords } from '../../../i18n/accents';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { HighlightedText } from '../../../main/components/text/HighlightedText';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { Assignment } from '../../../models/assignment';
import { AssignmentSorter } from './AssignmentSorter';

interface Props {
  assignments: readonly Assignment[];
  hasHospitalReorderProduct?: boolean;
  /** The requirement is over. */
  past?: boolean;
  /** It is under way. */
  current?: boolean;
  /** Words to mark in a name. Who is found among several is shown by theirs. */
  searchInput?: string;
}

const Count = ({ more }: { more: number }) => (
  <View style={styles.count}>
    <Text allowFontScaling={false} style={styles.countText}>{`+${more}`}</Text>
  </View>
);

/** Who fills a requirement: one by name, several by as many pictures as there is room for. */
export function RequirementAssignees({ assignments, hasHospitalReorderProduct, past, current, searchInput }: Props) {
  const [first, another] = assignments;
  if (!first) return null;
  const found = searchInput && assignments.find(({ account }) => holdsWords(account.displayName(), searchInput));
  if (another && !found)
    return <Several assignments={AssignmentSorter.sortAll(assignments, hasHospitalReorderProduct)} />;
  const { account } = found || first;
  return (
    <View style={styles.row}>
      <AccountAvatar account={account} inactive={!account.isConfirmed} size={Metrics.icons.medium} />
      <HighlightedText
        query={searchInput}
        markStyle={styles.found}
        numberOfLines={1}
        style={[styles.name, current && styles.current, past && styles.past]}
      >
        {account.displayName()}
      </HighlightedText>
      {another && <Count more={assignments.length - 1} />}
    </View>
  );
}

const SLOT = Metrics.icons.medium + Metrics.smallMargin;

function Several({ assignments }: { assignments: Assignment[] }) {
  const row = useRef<View>(null);
  const [width, setWidth] = useState(0);
  // Told by `onLayout` alone, the row would first show no face at all.
  useLayoutEffect(() => setWidth(row.current?.getBoundingClientRect?.().width ?? 0), []);

  // One place is kept for the count.
  const shown = assignments.slice(0, Math.max(0, Math.floor(width / SLOT) - 1));
  const left = assignments.length - shown.length;
  return (
    <View
      ref={row}
      role="img"
      aria-label={assignments.map(({ account }) => account.displayName()).join(', ')}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={styles.row}
    >
      {shown.map(({ id, account }) => (
        <AccountAvatar key={id} account={account} inactive={!account.isConfirmed} size={Metrics.icons.medium} />
      ))}
      {left > 0 && <Count more={left} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Metrics.smallMargin },
  name: { ...Fonts.sub(), flexShrink: 1 },
  current: { fontFamily: Fonts.type.medium },
  past: { color: Colors.disabledText },
  found: { fontFamily: Fonts.type.medium, color: Colors.linkBlue },
  count: {
    width: Metrics.icons.medium,
    height: Metrics.icons.medium,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Metrics.icons.medium / 2,
    backgroundColor: Colors.royalBlue,
  },
  countText: { ...Fonts.xsmall('medium'), color: Colors.secondaryText },
});
