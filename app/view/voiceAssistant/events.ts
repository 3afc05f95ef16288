declare module '@app/services/events' {
  interface AppEvents {
    /** The assistant was opened: that earns points. */
    ConstantOpenVoiceAssistant: void;
  }
}
