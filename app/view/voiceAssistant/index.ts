import { services } from '@app/services/registry';

/** Emitted when the voice assistant opens. */
export const ConstantOpenVoiceAssistant = 'ConstantOpenVoiceAssistant';

/** A browser page has none. */
export const openVoiceAssistant = () => services.utils.showMessage('当前版本不支持语音助手');
