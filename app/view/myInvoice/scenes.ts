import { scenesOf } from '@app/services/sceneRouter';

export const myInvoiceScenes = scenesOf('myInvoice', []);
