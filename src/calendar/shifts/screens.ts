// Part of the calendar's later screens.

export { default as Shift } from './detail/Shift';
export { default as ShiftNoteAndComment } from './detail/ShiftNoteAndComment';
export { default as TraineesListing } from './detail/TraineesListing';
export { default as ShiftTrades } from './listing/ShiftTrades';
export { default as ExchangeTradeForm } from './offering/ExchangeTradeForm';
export { default as MarketplaceTradeForm } from './offering/MarketplaceTradeForm';
export { default as RecipientShiftExchangeProposalPreview } from './offering/RecipientShiftExchangeProposalPreview';
export { default as ShiftRecipientListing } from './offering/ShiftRecipientListing';
export { default as TradeShiftPicker } from './offering/TradeShiftPicker';
export { default as TransferTradeForm } from './offering/TransferTradeForm';
export { default as SeeMyCalendar } from './SeeMyCalendar';
export { default as MultiOfferSingleTypeListing } from './trades/MultiOfferSingleTypeListing';
export { default as MultiOfferTypesListing } from './trades/MultiOfferTypesListing';
export { default as MultiTransferTaskListing } from './trades/MultiTransferTaskListing';
