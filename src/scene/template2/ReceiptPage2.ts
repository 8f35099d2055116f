export { default } from '../goods/ReceiptPage';
