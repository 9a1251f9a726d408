import type { Moment } from 'moment-timezone';
import { lazyScreen, severalOf } from '../../main/navigation/navigators';
import { tradeForm } from './offering/TradeForm';
import { shiftCompanyScreens } from './shiftScreens';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    seeMyCalendar: { selectedDate: Moment; hidePending: boolean };
  }
}

const shiftRecipientListing = lazyScreen(() => import('../screens'), 'ShiftRecipientListing');
const tradeShiftPicker = lazyScreen(() => import('../screens'), 'TradeShiftPicker');
const recipientExchangeProposalPreview = lazyScreen(
  () => import('../screens'),
  'RecipientShiftExchangeProposalPreview',
);

/** The forms by which a shift is offered, exchanged or answered; each rises over the whole application. */
export const ShiftTradeModalRoutes = {
  TradeShiftPickerModalNavigator: tradeForm({
    tradeShiftPicker,
    recipientExchangeProposalPreview,
    ...shiftCompanyScreens,
  }),
  TradeShiftEditModalNavigator: tradeForm({
    recipientExchangeProposalPreview,
    tradeShiftPicker,
    ...shiftCompanyScreens,
  }),
  ShiftTradesModalNavigator: tradeForm({
    shiftRecipientListing,
    shiftTradeForm: lazyScreen(() => import('../screens'), 'ExchangeTradeForm'),
    initiatorTradeShiftPicker: tradeShiftPicker,
  }),
  ShiftTransferModalNavigator: tradeForm({
    shiftRecipientListing,
    shiftTradeForm: lazyScreen(() => import('../screens'), 'TransferTradeForm'),
  }),
  ShiftMarketplaceNavigator: tradeForm({
    shiftTradeForm: lazyScreen(() => import('../screens'), 'MarketplaceTradeForm'),
  }),
  seeMyCalendar: severalOf(
    lazyScreen(() => import('../screens'), 'SeeMyCalendar'),
    ({ selectedDate }: { selectedDate: Moment }) => +selectedDate,
  ),
};
