import { ScrollView, StyleSheet } from 'react-native';
import { Card } from '../../../main/components/cards/Card';
import { useParams } from '../../../main/navigation/useParams';
import { Colors } from '../../../main/theme';
import { ShiftNavBar } from '../ShiftNavBar';
import { ShiftWritings } from './ShiftWritings';

export default function ShiftNoteAndComment() {
  const { shift, title } = useParams<'shiftNoteAndComment'>();
  return (
    <>
      <ShiftNavBar title={title} group={shift.group} />
      <ScrollView style={styles.screen}>
        <Card>
          <ShiftWritings shift={shift} />
        </Card>
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.paleBlueBackground } });
