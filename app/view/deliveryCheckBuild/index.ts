export { deliveryCheckStore } from './store/deliveryCheckStore';
