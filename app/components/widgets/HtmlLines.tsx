import { color } from '@app/services/theme';
import { Parser } from 'htmlparser2';
import { StyleSheet, Text, type TextStyle, View } from 'react-native';

interface Run {
  text: string;
  style: TextStyle;
}

const sizes: Record<string, number> = {
  'x-small': 12,
  small: 13,
  medium: 14,
  large: 15,
  'x-large': 16,
  'xx-large': 17,
};

const underline = (value: string): TextStyle => ({
  textDecorationLine: value === 'underline' ? 'underline' : 'none',
});

/** The declarations that count; a value that is not known gives the usual look. */
const declarations = new Map<string, (value: string) => TextStyle>([
  ['font-weight', (value) => ({ fontWeight: value === 'bold' ? 'bold' : 'normal' })],
  ['font-size', (value) => ({ fontSize: sizes[value] ?? 14 })],
  ['font-style', (value) => ({ fontStyle: value === 'italic' ? 'italic' : 'normal' })],
  ['text-decoration', underline],
  ['text-decoration-line', underline],
]);

function styleOf(attribute = ''): TextStyle {
  const pairs = attribute.replace(/\s/g, '').split(';');
  const styles = pairs.map((pair) => {
    const [name, value = ''] = pair.split(':');
    return declarations.get(name)?.(value);
  });
  return Object.assign({}, ...styles);
}

/** Reads a short text with simple tags; every "p" and "div" begins and ends a line. */
export function htmlLines(html: string): Run[][] {
  const lines: Run[][] = [[]];
  const open: TextStyle[] = [];
  const breakLine = (tag: string) => {
    if (tag === 'p' || tag === 'div') lines.push([]);
  };
  const parser = new Parser({
    onopentag(tag, { style }) {
      breakLine(tag);
      open.push(styleOf(style));
    },
    ontext(text) {
      lines.at(-1)!.push({ text: text.replace(/[ \t\r\n]+/g, ' '), style: Object.assign({}, ...open) });
    },
    onclosetag(tag) {
      breakLine(tag);
      open.pop();
    },
  });
  parser.end(html);
  return lines;
}

/** Release notes and the like, as the server wrote them. */
export function HtmlLines({ html }: { html?: string }) {
  const lines = htmlLines(html ?? '').filter((line) => line.some(({ text }) => text.trim()));
  if (!lines.length) return <View style={{ height: 20 }} />;
  return lines.map((line, at) => (
    <Text key={at} style={styles.text}>
      {line.map(({ text, style }, place) => (
        <Text key={place} style={style}>
          {text}
        </Text>
      ))}
    </Text>
  ));
}

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 24, color: color.textPrimary },
});
