export { applyDisplayMode } from './host/displayMode';
export { syncScriptUpdate } from './notice/scriptUpdate';
