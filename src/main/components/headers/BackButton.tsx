import { StackActions, useNavigation } from '@react-navigation/native';
import type { StyleProp, ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { useHardwareBack } from '../../navigation/useHardwareBack';
import { Colors, Metrics } from '../../theme';
import { GlyphButton } from '../buttons/GlyphButton';
import { useThrottledTap } from '../buttons/useThrottledTap';

interface Props {
  /** Where a press leads before `onBackPress` is called. */
  behavior?: 'goBack' | 'popToTop' | 'noBehavior';
  onBackPress?: () => void;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** Leaves the screen, and so does Android's back button while this one is in front. A double tap goes back once. */
export function BackButton({ behavior = 'goBack', onBackPress, color = Colors.primary, style }: Props) {
  const navigation = useNavigation();
  const goBack = useThrottledTap(() => {
    if (behavior === 'goBack') navigation.goBack();
    if (behavior === 'popToTop') navigation.dispatch(StackActions.popToTop());
    onBackPress?.();
  });
  useHardwareBack(() => {
    goBack();
    return true;
  });
  return (
    <GlyphButton
      name="arrow_back"
      size={Metrics.icons.small}
      label={t('spoken.back')}
      color={color}
      onPress={goBack}
      style={style}
    />
  );
}
