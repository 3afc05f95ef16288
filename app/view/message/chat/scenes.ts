import { scenesOf } from '@app/services/sceneRouter';

/** The phone's chats have these screens themselves; the keys stay taken. */
const ownScreen = async () => () => null;

export const chatScenes = scenesOf('message', [
  { key: 'chatGroupUserEdit', title: '群成员', component: ownScreen },
  {
    key: 'chatInfoEdit',
    title: '群公告/群聊名称/本群的昵称',
    component: () => import('./ChatInfoEdit').then((m) => m.ChatInfoEdit),
  },
  { key: 'chatViewMessage', title: '群聊', component: ownScreen },
  { key: 'imLocation', title: '附近', component: () => import('./IMLocation').then((m) => m.IMLocation) },
  {
    key: 'searchChatMessage',
    title: '查找聊天记录',
    component: () => import('./SearchChatMessage').then((m) => m.SearchChatMessage),
  },
  { key: 'chatViewUserInfo', title: '个人资料', component: ownScreen },
  { key: 'chatViewGroupInfo', title: '群资料', component: ownScreen },
]);
