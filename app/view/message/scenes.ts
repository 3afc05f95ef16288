import { chatScenes } from './chat/scenes';
import { messageListScenes } from './lists/scenes';
import { reminderScenes } from './reminder/scenes';

export const messageScenes = [...messageListScenes, ...reminderScenes, ...chatScenes];

export { oldMessageScenes } from './tabScenes';
