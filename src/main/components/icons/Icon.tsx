import type { ColorValue, ViewStyle } from 'react-native';
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { type DrawnIcon, drawnIcons } from '../../assets/drawnIcons';
import { Colors, Metrics } from '../../theme';

export type DrawnIconName = keyof typeof drawnIcons;

type Spacing = Pick<
  ViewStyle,
  | 'marginTop'
  | 'marginRight'
  | 'marginBottom'
  | 'marginLeft'
  | 'paddingTop'
  | 'paddingRight'
  | 'paddingBottom'
  | 'paddingLeft'
>;

type IconProps = Spacing & {
  /** Names often come from tables of kinds that have no drawing for some: an unknown one draws nothing. */
  iconName?: DrawnIconName | (string & {});
  color?: ColorValue;
  size?: number;
  /** In degrees, clockwise. */
  rotation?: number;
};

const isDrawn = (name: string): name is DrawnIconName => Object.hasOwn(drawnIcons, name);

/** A pictogram drawn as a vector picture, in a box of its own. */
export function Icon({
  iconName = '',
  color = Colors.blackNight,
  size = Metrics.icons.regular,
  rotation = 0,
  ...spacing
}: IconProps) {
  if (!isDrawn(iconName)) return null;
  const drawing: DrawnIcon = drawnIcons[iconName];
  return (
    <View testID="iconComponent" aria-hidden style={spacing}>
      <Svg width={size} height={size} viewBox={drawing.viewBox} style={{ transform: [{ rotate: `${rotation}deg` }] }}>
        <Path d={drawing.path} fill={drawing.color ?? color} fillRule="evenodd" />
      </Svg>
    </View>
  );
}
