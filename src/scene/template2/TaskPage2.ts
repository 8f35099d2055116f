export { default } from '../task/TaskPage';
