// Part of the calendar's later screens.

export {
  ComingScreen as ExchangeTradeForm,
  ComingScreen as MarketplaceTradeForm,
  ComingScreen as RecipientShiftExchangeProposalPreview,
  ComingScreen as SeeMyCalendar,
  ComingScreen as ShiftNoteAndComment,
  ComingScreen as ShiftRecipientListing,
  ComingScreen as ShiftTrades,
  ComingScreen as TradeShiftPicker,
  ComingScreen as TraineesListing,
  ComingScreen as TransferTradeForm,
} from '../../main/navigation/navigators';
export { default as Shift } from './detail/Shift';
export { default as MultiOfferSingleTypeListing } from './trades/MultiOfferSingleTypeListing';
export { default as MultiOfferTypesListing } from './trades/MultiOfferTypesListing';
export { default as MultiTransferTaskListing } from './trades/MultiTransferTaskListing';
