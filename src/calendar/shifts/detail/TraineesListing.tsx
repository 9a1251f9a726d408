import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { t } from '../../../i18n';
import { Card } from '../../../main/components/cards/Card';
import { ToastMessage } from '../../../main/components/overlays/ToastMessage';
import { openRoute } from '../../../main/navigation/NavigationService';
import { useClose } from '../../../main/navigation/useClose';
import { useParams } from '../../../main/navigation/useParams';
import { useUpToDate } from '../../../main/navigation/useUpToDate';
import { getUserToken } from '../../../main/session/authenticationState';
import { useSelector } from '../../../main/store/hooks';
import { Colors } from '../../../main/theme';
import { ShiftAPI } from '../ShiftAPI';
import { ShiftNavBar } from '../ShiftNavBar';
import { TraineesSection } from './TraineesSection';

export default function TraineesListing() {
  const { shift, trainees: known } = useParams<'traineeListing'>();
  const token = useSelector(getUserToken);
  const close = useClose();
  const [trainees, setTrainees] = useState(known);
  useUpToDate(async () => {
    if (trainees) return;
    try {
      setTrainees(await ShiftAPI.fetchTrainees(token, shift));
    } catch {
      ToastMessage({ text: t('trades.cannotShowResidents') });
      close();
    }
  });
  return (
    <>
      <ShiftNavBar title={t('trades.trainees', { count: 2 })} group={shift.group} />
      <ScrollView style={styles.screen}>
        <Card>
          <TraineesSection
            trainees={trainees}
            placeholderLength={shift.residents.length}
            onTraineePress={(account) => openRoute('calendarProfile', { account, group: shift.group })}
          />
        </Card>
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.paleBlueBackground } });
