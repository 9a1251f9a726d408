import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { KeyboardAwareView } from '../../../main/components/lifecycle/KeyboardAwareView';
import { OverlaySpinner } from '../../../main/components/overlays/Spinner';
import { Colors, Metrics } from '../../../main/theme';

interface Props {
  title: string;
  leave: ReactNode;
  buttons: ReactNode;
  /** Nothing can be changed while it is being sent. */
  isBusy: boolean;
  children: ReactNode;
}

/** The frame of a message that is being written, whatever it becomes. */
export function ComposeForm({ title, leave, buttons, isBusy, children }: Props) {
  return (
    <KeyboardAwareView>
      <CustomizableSceneHeader
        leftSection={leave}
        centerSection={<HeaderTitle lines={2} text={title} />}
        rightSection={buttons}
      />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="interactive"
        style={styles.screen}
        contentContainerStyle={styles.blocks}
      >
        {children}
      </ScrollView>
      <OverlaySpinner visible={isBusy} />
    </KeyboardAwareView>
  );
}

/** Lines that belong together. */
export const ComposeBlock = ({ children }: { children: ReactNode }) => <View style={styles.block}>{children}</View>;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  blocks: { flexGrow: 1, gap: Metrics.littleMargin, paddingTop: Metrics.littleMargin },
  block: { backgroundColor: Colors.primary },
});
