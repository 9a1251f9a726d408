import { StyleSheet, Text, View } from 'react-native';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Requirement } from '../../../models/requirement';
import { GroupCalendarFavoriteButton } from '../favorites/GroupCalendarFavoriteButton';

/** Names a requirement in the colour of the header above it. */
export const GroupCalendarDetailHeader = ({
  requirement,
  favoritable,
}: {
  requirement: Requirement;
  favoritable: boolean;
}) => (
  <View style={styles.band}>
    <Text role="heading" numberOfLines={3} style={styles.name}>
      {requirement.name}
    </Text>
    {favoritable && <GroupCalendarFavoriteButton item={requirement} baseColor={Colors.primary} />}
  </View>
);

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Metrics.button,
    paddingLeft: Metrics.xregularMargin,
    paddingRight: Metrics.tightMargin,
    paddingBottom: Metrics.smallerMargin,
    backgroundColor: Colors.wood,
    ...ApplicationStyles.shadow.basic,
  },
  name: { ...Fonts.secondary('medium'), flex: 1, lineHeight: 26 },
});
