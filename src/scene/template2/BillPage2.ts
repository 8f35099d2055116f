export { default } from '../bill/BillPage';
