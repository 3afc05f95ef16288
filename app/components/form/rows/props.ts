/** Of all rows of a form. */
export interface FormLook {
  /** Values stand at the right edge, for forms with long labels. */
  isRight?: boolean;
  /** Of the star. */
  color?: string;
  /** Absent: what the longest label of a group needs. */
  labelWidth?: number;
  /** Each label stands over its value, behind its star: for labels as long as a line. */
  isStacked?: boolean;
  /** Headings stand in the white of their group, behind a short bar. */
  hasBars?: boolean;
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
