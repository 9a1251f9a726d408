import { useRoute } from '@react-navigation/native';
import type { ParamsOf, RouteName } from './routes';

/** What the screen was opened with: `const { meeting } = useParams<'meetingAttendees'>()`. */
export const useParams = <Name extends RouteName>() => useRoute().params as ParamsOf<Name>;
