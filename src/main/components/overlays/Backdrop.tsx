import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '../../../i18n';
import { Colors, Fonts, Metrics } from '../../theme';
import { GlyphButton } from '../buttons/GlyphButton';
import { Modal, ModalLayer } from './Modal';
import { Rising } from './Rising';

interface Props {
  visible: boolean;
  title: string;
  content: ReactNode;
  /** Called when it has slid out of sight. */
  onClose: () => void;
}

/** A sheet that rises over the whole screen. */
export function Backdrop({ visible, onClose, ...sheet }: Props) {
  const [leaving, setLeaving] = useState(false);
  const leave = () => setLeaving(true);
  const leaveForGood = () => {
    onClose();
    setLeaving(false);
  };
  return (
    <Modal visible={visible && !leaving} onGone={leaveForGood}>
      <Sheet {...sheet} onClose={leave} />
    </Modal>
  );
}

/** Its screen may lie within the edges of the phone; only here, over everything, are they known. */
function Sheet({ title, content, onClose }: Omit<Props, 'visible'>) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <ModalLayer label={title} onClose={onClose} style={{ paddingTop: top }}>
      <Rising style={[styles.sheet, { paddingBottom: bottom }]}>
        <View style={styles.header}>
          <GlyphButton
            name="close"
            label={t('actions.close')}
            size={Metrics.icons.tiny}
            color={Colors.accent}
            onPress={onClose}
          />
          <Text role="heading" numberOfLines={1} style={styles.title}>
            {title}
          </Text>
        </View>
        {content}
      </Rising>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  sheet: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    backgroundColor: Colors.primary,
  },
  header: { flexDirection: 'row', alignItems: 'center', padding: Metrics.smallerMargin },
  title: { ...Fonts.sub('medium'), flexShrink: 1 },
});
