export { punchLocationService, type QuickPunchReply } from './quickPunch';
export { SignInModal } from './SignInModal';
