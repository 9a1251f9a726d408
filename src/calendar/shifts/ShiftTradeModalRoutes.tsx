import { ComingScreen, stack } from '../../main/navigation/navigators';

/** The forms by which a shift is offered, exchanged or answered; each rises over the whole application. */
export const ShiftTradeModalRoutes = {
  TradeShiftPickerModalNavigator: stack({
    tradeShiftPicker: ComingScreen,
    recipientExchangeProposalPreview: ComingScreen,
  }),
  TradeShiftEditModalNavigator: stack({
    recipientExchangeProposalPreview: ComingScreen,
    tradeShiftPicker: ComingScreen,
  }),
  ShiftTradesModalNavigator: stack({
    shiftRecipientListing: ComingScreen,
    shiftTradeForm: ComingScreen,
    initiatorTradeShiftPicker: ComingScreen,
  }),
  ShiftTransferModalNavigator: stack({
    shiftRecipientListing: ComingScreen,
    shiftTradeForm: ComingScreen,
  }),
  ShiftMarketplaceNavigator: stack({ shiftTradeForm: ComingScreen }),
  seeMyCalendar: ComingScreen,
};
