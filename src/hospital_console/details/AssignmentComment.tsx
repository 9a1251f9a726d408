import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { Card } from '../../main/components/cards/Card';
import { Icon } from '../../main/components/icons/Icon';
import { useParams } from '../../main/navigation/useParams';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { HospitalDashboardNavBar } from '../HospitalDashboardNavBar';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    assignmentComment: { comment: string };
  }
}

/** What was written about somebody's place in the on-call list. */
export default function AssignmentComment() {
  const { comment } = useParams<'assignmentComment'>();
  return (
    <>
      <HospitalDashboardNavBar title={t('hospitalDashboard.comment')} />
      <ScrollView style={styles.screen}>
        <Card style={styles.card}>
          <Icon iconName="comment_empty" size={Metrics.icons.small} color={Colors.wood} />
          <View style={styles.texts}>
            <Text style={styles.title}>{t('hospitalDashboard.commentOnAssignment')}</Text>
            <Text selectable style={styles.text}>
              {comment}
            </Text>
          </View>
        </Card>
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  card: { flexDirection: 'row', gap: Metrics.xregularMargin, padding: Metrics.xregularMargin },
  texts: { flex: 1, gap: Metrics.tightMargin },
  title: Fonts.small('medium'),
  text: { ...Fonts.sub(), lineHeight: 24 },
});
