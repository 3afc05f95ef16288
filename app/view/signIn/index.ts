export { SignInModal } from '@app/view/main/SignInModal';
export { punchLocationService, type QuickPunchReply } from './quickPunch';
