declare module '@app/services/events' {
  interface AppEvents {
    /** The list of cities shall be asked for again. */
    refreshGetCityList: void;
  }
}
