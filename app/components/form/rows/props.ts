/** Of all rows of a form. */
export interface FormLook {
  /** Values stand at the right edge, for forms with long labels. */
  isRight?: boolean;
  /** Of the star. */
  color?: string;
}

/** What every kind of row gets. */
export interface RowProps<F> extends FormLook {
  field: F;
  value: any;
  set: (value: any) => void;
  /** Shown, and not to be changed. */
  isFixed: boolean;
  isRequired: boolean;
}
