import { ask } from '@app/services/sqlite/engine';

export { deliveryCheckStore } from './store/deliveryCheckStore';

// Whoever asks for the store opens the list next: its code comes while the database opens.
import('./list/CheckRoomListPage').catch(() => {});
// Before the tap that needs it, on a phone that has the code ahead.
ask({ name: 'prepare' }).catch(() => {});
