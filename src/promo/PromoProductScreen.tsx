import type { ReactNode } from 'react';
import { BackButton } from '../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { useParams } from '../main/navigation/useParams';
import { PromoProduct, type PromoProductParams } from './PromoProduct';

declare module '../main/navigation/routes' {
  interface RouteParams {
    promoProduct: PromoProductParams;
    PromoProductModal: PromoProductParams;
  }
}

/** The promotion that the route's parameters describe, below a button that leaves it. */
export function ProductScreen({ leave }: { leave: ReactNode }) {
  const params = useParams<'promoProduct' | 'PromoProductModal'>();
  return (
    <>
      <CustomizableSceneHeader leftSection={leave} />
      <PromoProduct {...params} />
    </>
  );
}

export default () => <ProductScreen leave={<BackButton />} />;
