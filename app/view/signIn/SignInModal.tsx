export interface SignInModalProps {
  isShow?: boolean | 1;
  punchTime?: string;
  punchType?: number | string;
  onCallback?: () => void;
}

/** Banner of a quick clock-in. */
export const SignInModal = (_props: SignInModalProps) => null;
