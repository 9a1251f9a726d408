import { StyleSheet, Text, View } from 'react-native';
import { HighlightedText } from '../../main/components/text/HighlightedText';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { ConsoleSection } from './groupRequirementsByConsoleLayoutRows';

/** Names a row of the layout, below the titles that begin with it. */
export function SectionHead({ section, searchInput }: { section: ConsoleSection; searchInput: string }) {
  const { title = '', colorHex, group, separators } = section;
  const found = { query: searchInput, markStyle: styles.found };
  return (
    <View style={styles.head}>
      {separators.map(({ id, label }) => (
        <View
          key={id}
          style={[styles.band, colorHex ? { backgroundColor: Colors.hexToRGBA(colorHex, 0.15) } : undefined]}
        >
          {label !== '' && (
            <HighlightedText {...found} role="heading" aria-level={2} style={styles.bandText}>
              {label}
            </HighlightedText>
          )}
        </View>
      ))}
      <View style={[styles.name, { borderColor: colorHex ?? Colors.transparent }]}>
        <HighlightedText {...found} role="heading" aria-level={3} style={styles.title}>
          {title}
        </HighlightedText>
        {!!group?.acronym && (
          <Text numberOfLines={1}>
            <HighlightedText {...found} style={styles.acronym}>
              {group.acronym}
            </HighlightedText>
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Lines go by below one that stays at the top.
  head: { paddingTop: Metrics.littleMargin, backgroundColor: Colors.paleBlueBackground },
  band: { minHeight: Metrics.lineHeight.smaller, justifyContent: 'center', paddingHorizontal: Metrics.xregularMargin },
  bandText: { ...Fonts.small('medium'), lineHeight: 20, paddingVertical: Metrics.tightMargin },
  name: {
    gap: Metrics.hairlineMargin,
    paddingVertical: Metrics.smallerMargin,
    paddingHorizontal: Metrics.littleMargin,
    borderLeftWidth: Metrics.border.small,
    borderBottomWidth: 1,
    backgroundColor: Colors.primary,
  },
  title: Fonts.sub('medium'),
  acronym: { ...Fonts.xsmall(), color: Colors.onSurface.secondary },
  found: { fontFamily: Fonts.type.medium, color: Colors.linkBlue },
});
