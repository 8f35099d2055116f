export { default } from '../mine/MineScreen';
