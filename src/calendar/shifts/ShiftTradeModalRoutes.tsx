import type { Moment } from 'moment-timezone';
import { laterScreen } from './laterScreen';
import { tradeForm } from './offering/TradeForm';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    seeMyCalendar: { selectedDate: Moment; hidePending: boolean };
  }
}

const shiftRecipientListing = laterScreen('ShiftRecipientListing');
const tradeShiftPicker = laterScreen('TradeShiftPicker');
const recipientExchangeProposalPreview = laterScreen('RecipientShiftExchangeProposalPreview');

/** The forms by which a shift is offered, exchanged or answered; each rises over the whole application. */
export const ShiftTradeModalRoutes = {
  TradeShiftPickerModalNavigator: tradeForm({ tradeShiftPicker, recipientExchangeProposalPreview }),
  TradeShiftEditModalNavigator: tradeForm({ recipientExchangeProposalPreview, tradeShiftPicker }),
  ShiftTradesModalNavigator: tradeForm({
    shiftRecipientListing,
    shiftTradeForm: laterScreen('ExchangeTradeForm'),
    initiatorTradeShiftPicker: tradeShiftPicker,
  }),
  ShiftTransferModalNavigator: tradeForm({
    shiftRecipientListing,
    shiftTradeForm: laterScreen('TransferTradeForm'),
  }),
  ShiftMarketplaceNavigator: tradeForm({ shiftTradeForm: laterScreen('MarketplaceTradeForm') }),
  seeMyCalendar: laterScreen('SeeMyCalendar'),
};
