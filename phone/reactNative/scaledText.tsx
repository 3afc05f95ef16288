import { type ComponentProps, createContext, isValidElement, type ReactNode, useContext } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { TextInput as PlainInput, StyleSheet, Text as TextOfPackage } from 'react-native/dist/index.js';
import { textScale } from './textScale';

type TextProps = ComponentProps<typeof TextOfPackage>;

const hasRecord = (content: ReactNode): boolean =>
  Array.isArray(content)
    ? content.some(hasRecord)
    : typeof content === 'object' && content !== null && !isValidElement(content);

const withoutRecords = (content: ReactNode): ReactNode =>
  Array.isArray(content) ? content.map(withoutRecords) : hasRecord(content) ? undefined : content;

/** A server may answer with a record in the place of a text: there it is left out, where React would end the page. */
function PlainText(props: TextProps) {
  const { children } = props;
  return (
    <TextOfPackage {...props}>{hasRecord(children) ? withoutRecords(children) : children}</TextOfPackage>
  );
}

/** Of a text that names no size. */
const USUAL_SIZE = 14;

/** How much larger texts are; one within another follows it, and inherits its size. */
export const TextScale = createContext({ scale: textScale, isWithin: false });

interface Scaling {
  allowFontScaling?: boolean;
  maxFontSizeMultiplier?: number | null;
  style?: StyleProp<TextStyle>;
}

function scaleOf({ allowFontScaling = true, maxFontSizeMultiplier }: Scaling, wanted: number) {
  if (!allowFontScaling) return 1;
  return maxFontSizeMultiplier ? Math.min(wanted, maxFontSizeMultiplier) : wanted;
}

function enlarged(style: StyleProp<TextStyle>, scale: number, usual?: number) {
  const { fontSize = usual, lineHeight } = StyleSheet.flatten(style) ?? {};
  const times = (size: unknown) => (typeof size === 'number' ? size * scale : undefined);
  const height = times(lineHeight);
  // Rows that end within a point lose the hairlines between them.
  return [style, { fontSize: times(fontSize), lineHeight: height && Math.round(height) }];
}

export function ScaledText(props: TextProps) {
  const around = useContext(TextScale);
  if (around.isWithin) return <PlainText {...props} style={enlarged(props.style, around.scale)} />;
  const scale = scaleOf(props, around.scale);
  return (
    <TextScale value={{ scale, isWithin: true }}>
      <PlainText {...props} style={enlarged(props.style, scale, USUAL_SIZE)} />
    </TextScale>
  );
}

function PhoneInput(props: ComponentProps<typeof PlainInput>) {
  const scale = scaleOf(props, useContext(TextScale).scale);
  // Browsers take numbers for digits alone: an iPhone would show no decimal point.
  const keyboardType = props.keyboardType === 'numeric' ? 'decimal-pad' : props.keyboardType;
  const style = scale === 1 ? props.style : enlarged(props.style, scale, USUAL_SIZE);
  return <PlainInput {...props} keyboardType={keyboardType} style={style} />;
}

// Nobody else pays for it.
export const Text = textScale === 1 ? PlainText : ScaledText;
export const TextInput = Object.assign(PhoneInput, { State: PlainInput.State });
