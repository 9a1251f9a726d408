import { CloseButton } from '../main/components/headers/headerButtons';
import { ProductScreen } from './PromoProductScreen';

export default () => <ProductScreen leave={<CloseButton />} />;
