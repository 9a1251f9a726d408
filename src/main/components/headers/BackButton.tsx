import { StackActions, useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { afterTransition } from '../../navigation/afterTransition';
import { useHardwareBack } from '../../navigation/useHardwareBack';
import { GlyphButton } from '../buttons/GlyphButton';

interface Props {
  /** Where a press leads before `onBackPress` is called. */
  behavior?: 'goBack' | 'popToTop' | 'noBehavior';
  onBackPress?: () => void;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * Leaves the screen, and so does Android's back button while this one is in front. Until the screen has gone, further
 * presses do nothing.
 */
export function BackButton({ behavior = 'goBack', onBackPress, color, style }: Props) {
  const navigation = useNavigation();
  const locked = useRef(false);
  const goBack = () => {
    if (locked.current) return;
    locked.current = true;
    if (behavior === 'goBack') navigation.goBack();
    if (behavior === 'popToTop') navigation.dispatch(StackActions.popToTop());
    onBackPress?.();
    afterTransition(() => {
      locked.current = false;
    });
  };
  useHardwareBack(() => {
    goBack();
    return true;
  });
  return <GlyphButton name="arrow_back" label={t('spoken.back')} color={color} onPress={goBack} style={style} />;
}
