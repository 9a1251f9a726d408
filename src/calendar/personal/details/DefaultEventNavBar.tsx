import { StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { useThrottledTap } from '../../../main/components/buttons/useThrottledTap';
import { BackButton } from '../../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { EditButton, RemoveButton } from '../../../main/components/headers/headerButtons';
import { OverlaySpinner } from '../../../main/components/overlays/Spinner';
import { system } from '../../../main/platform/system';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import type { Event } from '../../../models/event';
import { Meeting } from '../../../models/meeting';
import { Schedule } from '../../../models/trades/schedule';
import { editSchedule } from '../../editing/shifts/scheduleActions';
import { getGroupColor } from '../personalCalendarState';
import { DetailHeader } from './DetailHeader';
import { canEdit, canRemove } from './eventRights';
import { useEventRemoval } from './useEventRemoval';

interface Props {
  /** Absent while nothing is known of it. */
  event?: Event;
  /** What couldn't be loaded can't be changed either. */
  hasFailed?: boolean;
  /** Opens the form of a meeting. */
  onEditMeeting?: () => void;
}

/** Heads the detail of an item: what it is, and what its owner can do with it. */
export function DefaultEventNavBar({ event, hasFailed = false, onEditMeeting }: Props) {
  const dispatch = useDispatch();
  const color = useSelector((state) => getGroupColor(state, event?.group));
  const me = useSelector(getSessionAccount);
  const { remove, removing } = useEventRemoval();
  const edit = useThrottledTap(() => {
    if (event instanceof Schedule) dispatch(editSchedule(event));
    else onEditMeeting?.();
  });

  if (!event) return <CustomizableSceneHeader leftSection={<BackButton />} color={color} />;
  const isEditable = !hasFailed && canEdit(event, me);
  return (
    <>
      <View style={styles.front}>
        <CustomizableSceneHeader
          noElevation
          color={color}
          leftSection={<BackButton />}
          centerSection={<HeaderTitle text={getHeaderTitle(event)} />}
          rightSection={
            <>
              {system === 'ios' && isEditable && event instanceof Meeting && <EditButton onPress={edit} />}
              <RemoveButton display={!hasFailed && canRemove(event, me)} onPress={() => remove(event)} />
            </>
          }
        />
        <DetailHeader
          title={event.name}
          mainColor={color}
          onEdit={system === 'android' && isEditable ? edit : undefined}
        />
      </View>
      <OverlaySpinner visible={removing} />
    </>
  );
}

function getHeaderTitle({ group, convocation }: Event) {
  return group?.acronym || t(convocation ? 'event.convocationHeaderTitle' : 'event.eventHeaderTitle');
}

const styles = StyleSheet.create({
  // The pen hangs over what scrolls below.
  front: { zIndex: 1 },
});
