import type { SceneEntry } from '@app/services/sceneRouter/types';
import { chatScenes } from '@app/view/message/chat/scenes';
import { messageListScenes } from '@app/view/message/lists/scenes';
import { reminderScenes } from '@app/view/message/reminder/scenes';

export const messageScenes: SceneEntry[] = [...messageListScenes, ...reminderScenes, ...chatScenes];
