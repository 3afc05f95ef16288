export interface PublicToast {
  /** Shows a short message; one second when `seconds` is absent or 0. */
  showMessage(text: string, seconds?: number): void;
  /** Shows a loading toast that stays until the operation it answers is called. */
  showLoading(text: string): () => void;
  /** Writes nothing anywhere. */
  log(...args: unknown[]): void;
}
