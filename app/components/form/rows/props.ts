/** What every kind of row gets. */
export interface RowProps<F> {
  field: F;
  value: any;
  set: (value: any) => void;
  /** Shown, and not to be changed. */
  isFixed: boolean;
  isRequired: boolean;
  /** Values stand at the right edge. */
  isRight?: boolean;
}
