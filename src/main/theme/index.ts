export { ApplicationStyles } from './applicationStyles';
export { Colors } from './colors';
export { Fonts, type FontWeight } from './fonts';
export { Metrics } from './metrics';
export { useScaledHeight } from './useScaledHeight';
