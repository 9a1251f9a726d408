export { default as CreateTicket } from './CreateTicket';
export { default as CustomerSupport } from './CustomerSupport';
export { default as TicketDetail } from './TicketDetail';
