export { CircleTabView } from './home/CircleTabView';
