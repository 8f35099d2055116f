export { default } from '../message/MessageScreen';
