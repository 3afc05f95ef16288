export { styleFor } from './host/displayMode';
export { syncScriptUpdate } from './notice/scriptUpdate';
