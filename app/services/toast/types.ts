export interface PublicToast {
  /** Shows a short message; one second when `seconds` is absent or 0. */
  showMessage(text: string, seconds?: number): void;
  /** Writes nothing anywhere. */
  log(...args: unknown[]): void;
}
