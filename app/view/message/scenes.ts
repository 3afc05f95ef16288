import { chatScenes } from '@app/view/message/chat/scenes';
import { messageListScenes } from '@app/view/message/lists/scenes';
import { reminderScenes } from '@app/view/message/reminder/scenes';

export const messageScenes = [...messageListScenes, ...reminderScenes, ...chatScenes];
