import type { ComponentType } from 'react';
import type { ChangeRequest } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import { PendingApprovalShift } from '../PendingApprovalShift';
import { ExchangeShiftTradeDetail } from './ExchangeShiftTradeDetail';
import { MarketplaceShiftTradeDetail } from './MarketplaceShiftTradeDetail';
import { MultiOfferDetails } from './MultiOfferDetails';
import { MultiTransferDetail } from './MultiTransferDetail';
import { TransferShiftTradeDetail } from './TransferShiftTradeDetail';
import { getTradeVariants, type TradeVariant, type TradeVariantProps } from './tradeVariants';

const details: Record<TradeVariant, ComponentType<TradeVariantProps>> = {
  multiOffer: MultiOfferDetails,
  administrative: ({ shift }) => <PendingApprovalShift event={shift} />,
  multiTransfer: MultiTransferDetail,
  marketplace: MarketplaceShiftTradeDetail,
  exchange: ExchangeShiftTradeDetail,
  transfer: TransferShiftTradeDetail,
};

/** A shift with what is asked, offered and answered. */
export function ShiftTradeDetail(props: Omit<TradeVariantProps, 'request'>) {
  return <TradeVariants {...props} variants={getTradeVariants(props.shift)} />;
}

/** The same in the given ways, one below the other. */
export function TradeVariants({
  variants,
  shift,
  ...known
}: Omit<TradeVariantProps, 'request'> & { variants: TradeVariant[] }) {
  return variants.map((variant) => {
    const Detail = details[variant];
    const shown = withOwnRequests(shift, variant);
    const [request] = shown.changeRequests;
    return request && <Detail key={variant} shift={shown} request={request} {...known} />;
  });
}

/** Exchanges and transfers that stand below each other are told apart. */
function withOwnRequests(shift: Schedule, variant: TradeVariant) {
  if (variant !== 'exchange' && variant !== 'transfer') return shift;
  const isExchange = (request: ChangeRequest) => request.hasType('exchange');
  const own = shift.changeRequests.filter((request) => isExchange(request) === (variant === 'exchange'));
  return own.length < shift.changeRequests.length ? shift.set('changeRequests', own) : shift;
}
