import { CountedTextInput, type CountedTextInputProps } from './CountedTextInput';

/** The text of a post or of a forward. */
export const CircleTextInput = (props: CountedTextInputProps) => (
  <CountedTextInput placeholder=" " {...props} />
);
