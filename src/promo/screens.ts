// What is opened later, in one piece: it is loaded with the first of them.
export { default as PromoBooking } from './PromoBooking';
export { default as PromoProductModal } from './PromoProductModal';
export { default as PromoProductScreen } from './PromoProductScreen';
export { default as PromoScheduling } from './PromoScheduling';
