export { deliveryCheckStore } from './store/deliveryCheckStore';

// Whoever asks for the store opens the list next: its code comes while the database opens.
import('./list/CheckRoomListPage').catch(() => {});
