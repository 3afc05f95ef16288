export { type BadgeTab, BadgeTabBar } from './BadgeTabBar';
export { NoticePopup } from './NoticePopup';
