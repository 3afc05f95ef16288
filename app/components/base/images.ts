export { Images } from '../images';
