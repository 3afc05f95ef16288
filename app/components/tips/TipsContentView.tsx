import { Platform } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { isValidElement, type ReactNode, useState } from 'react';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { web } from '../kit/web';

export interface TipsButton {
  text: string;
  callback?: () => void;
}

export interface TipsContent {
  title?: string;
  /** A list shows its first ten entries; empty ones are skipped. */
  content?: ReactNode | ReactNode[];
  btns?: TipsButton[];
  /** 1: with an input line. */
  textInputStatus?: number;
  placeholder?: string;
  getInputValue?: (text: string) => void;
}

const LINES = 10;

const isEmpty = (entry: ReactNode) =>
  entry === undefined || entry === null || entry === '' || entry === false;

/** What the box of a tips pop-up holds: title, lines, input line, buttons. */
export function TipsContentView(props: TipsContent) {
  const { title, content, btns = [], textInputStatus, placeholder, getInputValue } = props;
  const [text, setText] = useState('');
  const { cssSize } = appStyles;
  const { DeviceWidth: width } = cssSize;
  const small = Platform.OS === 'ios';
  const lines = (Array.isArray(content) ? content.slice(0, LINES) : [content]).filter(
    (line) => !isEmpty(line),
  );
  const hairline = {
    borderColor: '#dddddd',
    borderTopWidth: cssSize.minSize,
    borderBottomWidth: cssSize.minSize,
  };
  return (
    <View style={styles.column}>
      {title ? (
        <View style={[styles.titleRow, { width: width - 100 }]}>
          <Text numberOfLines={1} style={small ? styles.smallTitle : styles.title}>
            {title}
          </Text>
        </View>
      ) : null}
      <View style={styles.content}>
        {lines.map((line, at) =>
          isValidElement(line) ? (
            <View key={at}>{line}</View>
          ) : (
            <Text key={at} style={small ? styles.smallLine : styles.line}>
              {line}
            </Text>
          ),
        )}
      </View>
      {textInputStatus === 1 ? (
        <View style={[styles.inputRow, hairline]}>
          <TextInput
            autoFocus
            placeholder={placeholder}
            placeholderTextColor={color.colorPlaceholder}
            value={text}
            onChangeText={(typed) => {
              setText(typed);
              getInputValue?.(typed);
            }}
            style={styles.input}
          />
          {text.trim() ? null : <Text style={styles.mandatory}>*</Text>}
        </View>
      ) : null}
      <View style={[styles.buttons, { width: width - 100 }, btns.length > 2 ? styles.stacked : styles.inRow]}>
        {btns.map((button, at) => (
          <TouchableOpacity
            key={at}
            role="button"
            onPress={() => button.callback?.()}
            style={[styles.button, { width: width / 4, height: width / 11, marginHorizontal: width / 20 }]}
          >
            <Text numberOfLines={1} style={styles.buttonText}>
              {button.text}
            </Text>
          </TouchableOpacity>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingTop: 15, paddingBottom: 10 },
  titleRow: { height: 30, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  title: { fontSize: 19, fontWeight: '500', textAlign: 'center' },
  smallTitle: { fontSize: 16, fontWeight: '300', textAlign: 'center' },
  content: { marginTop: 10, marginBottom: 15, paddingHorizontal: 16, alignItems: 'center' },
  line: { marginBottom: 5, fontSize: 16, textAlign: 'center' },
  smallLine: { marginTop: 3, marginBottom: 7, marginHorizontal: 16, fontSize: 12, textAlign: 'center' },
  inputRow: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    paddingHorizontal: 10,
    marginBottom: 20,
  },
  input: { flex: 1, minWidth: 0, height: 50, fontSize: 14, ...web({ outlineStyle: 'none' }) },
  mandatory: { color: 'red' },
  buttons: { alignItems: 'center', justifyContent: 'center' },
  inRow: { flexDirection: 'row', height: 50 },
  stacked: { flexDirection: 'column' },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: 5,
    borderRadius: 5,
    backgroundColor: color.colorBlueMain,
  },
  buttonText: { fontSize: 14, color: color.textPureWhite },
});
