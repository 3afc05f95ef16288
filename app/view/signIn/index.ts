export { punchLocationService, type QuickPunchReply } from './quickPunch';
