/** Emitted when the voice assistant opens. */
export const ConstantOpenVoiceAssistant = 'ConstantOpenVoiceAssistant';

export function openVoiceAssistant() {}
