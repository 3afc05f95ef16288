import type { SceneEntry } from '@app/services/sceneRouter/types';

const scene = (key: string, title: string, component: SceneEntry['component']): SceneEntry => ({
  key,
  title,
  component,
  moduleName: 'message',
  hideNavBar: true,
});

/** The phone's chats have these screens themselves; the keys stay taken. */
const ownScreen = async () => () => null;

export const chatScenes: SceneEntry[] = [
  scene('chatGroupUserEdit', '群成员', ownScreen),
  scene('chatInfoEdit', '群公告/群聊名称/本群的昵称', () =>
    import('./ChatInfoEdit').then((m) => m.ChatInfoEdit),
  ),
  scene('chatViewMessage', '群聊', ownScreen),
  scene('imLocation', '附近', () => import('./IMLocation').then((m) => m.IMLocation)),
  scene('searchChatMessage', '查找聊天记录', () =>
    import('./SearchChatMessage').then((m) => m.SearchChatMessage),
  ),
  scene('chatViewUserInfo', '个人资料', ownScreen),
  scene('chatViewGroupInfo', '群资料', ownScreen),
];
