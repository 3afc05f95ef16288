import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { host, Platform } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import type { ReactNode } from 'react';
import {
  type ImageSourcePropType,
  type KeyboardTypeOptions,
  type ReturnKeyTypeOptions,
  StyleSheet,
  TextInput,
  TouchableOpacity,
  View,
} from 'react-native';
import { BaseComponent } from '../../base';
import { AutoGrowTextInput } from '../../kit/AutoGrowTextInput';
import { points, web } from '../../kit/web';
import { Label } from './Line';

interface TextInputRowProps {
  text?: string;
  /** A star after the label. */
  vereist?: boolean;
  /** Colour of the star. */
  color?: string;
  /** A wider label, and one that is wider still. */
  tooLong?: boolean;
  tooLoneText?: boolean;
  placeholder?: string;
  placeholderTextColor?: string;
  defaultValue?: string;
  /** A changed `defaultValue` replaces the text. */
  propsChangePageRefresh?: boolean;
  maxLength?: number;
  keyboardType?: KeyboardTypeOptions;
  multiline?: boolean;
  /** The return key ends the input also in a field of several lines. */
  blurOnSubmit?: boolean;
  returnKeyType?: ReturnKeyTypeOptions;
  /** False makes the field read-only; absent or true leaves it editable. */
  disable?: boolean;
  textAlign?: 'left' | 'center' | 'right';
  showTopBorder?: boolean;
  showBottomBorder?: boolean;
  isShowSelectBtn?: boolean;
  rightBtnImage?: ImageSourcePropType;
  rightBtnFun?: () => void;
  /** Stands after the field and the button. */
  renderOtherBtn?: ReactNode;
  /** The whole row is one button, for rows that open a picker. */
  isTouchInput?: boolean;
  touchFun?: () => void;
  /** Gets the text without blanks around it, and the row's own `title` and `keys`. */
  onChangeText?: (text: string, title: any, keys: any) => void;
  onFocus?: () => void;
  title?: any;
  keys?: any;
}

const textOf = (value: unknown) => String(value ?? '').trimStart();

/** A form's line of input: a label of fixed width, and a field that grows with its text. */
export class TextInputRow extends BaseComponent<TextInputRowProps, { text: string }> {
  state = { text: textOf(this.props.defaultValue) };

  componentDidUpdate(before: TextInputRowProps) {
    const { defaultValue, propsChangePageRefresh } = this.props;
    if (!propsChangePageRefresh || defaultValue === before.defaultValue) return;
    // What was typed comes back without the blank that another word follows.
    if (textOf(defaultValue).trim() !== this.state.text.trim()) this.setState({ text: textOf(defaultValue) });
  }

  /** Shows a text that was not typed, such as a picked one, and reports it unless `silent`. */
  setValue(value: string, silent = false) {
    const text = textOf(value);
    this.setState({ text });
    const { onChangeText, title, keys } = this.props;
    if (!silent) onChangeText?.(text.trim(), title, keys);
  }

  private change = (typed: string) => {
    const ended = Platform.OS === 'android' && !!this.props.blurOnSubmit && typed.endsWith('\n');
    if (ended) host.Keyboard.dismiss();
    this.setValue(ended ? typed.slice(0, -1) : typed);
  };

  private renderField() {
    const { multiline = false, textAlign = 'left', disable } = this.props;
    const { placeholder = '请设置 placeholder  属性' } = this.props;
    const Field = multiline ? AutoGrowTextInput : TextInput;
    return (
      <Field
        aria-label={this.props.text}
        value={this.state.text}
        onChangeText={this.change}
        onFocus={this.props.onFocus && (() => this.props.onFocus?.())}
        onSubmitEditing={() => host.Keyboard.dismiss()}
        placeholder={placeholder}
        placeholderTextColor={this.props.placeholderTextColor ?? color.colorPlaceholder}
        maxLength={this.props.maxLength ?? 2000}
        keyboardType={this.props.keyboardType ?? 'default'}
        returnKeyType={this.props.returnKeyType ?? 'done'}
        blurOnSubmit={!multiline || !!this.props.blurOnSubmit}
        editable={disable !== false}
        style={[styles.field, { textAlign }]}
      />
    );
  }

  private renderButton() {
    const { rightBtnImage, rightBtnFun } = this.props;
    return (
      <TouchableOpacity
        role="button"
        aria-label={`选择${this.props.text ?? ''}`}
        onPress={() => rightBtnFun?.()}
        style={[styles.button, { width: rightBtnImage ? 35 : 17 }]}
      >
        <Image source={rightBtnImage ?? Images.ic_right_arrow.source} style={styles.buttonImage} />
      </TouchableOpacity>
    );
  }

  render() {
    const {
      text = '请设置text',
      vereist,
      tooLong,
      tooLoneText,
      showTopBorder,
      showBottomBorder,
    } = this.props;
    const { isShowSelectBtn, renderOtherBtn, isTouchInput, touchFun } = this.props;
    return (
      <View
        style={[
          styles.row,
          {
            borderTopWidth: showTopBorder ? appStyles.cssSize.minSize : 0,
            borderBottomWidth: showBottomBorder ? appStyles.cssSize.minSize : 0,
          },
        ]}
      >
        <Label
          label={text}
          isRequired={vereist}
          color={this.props.color}
          style={[styles.label, tooLoneText ? styles.longest : tooLong ? styles.long : styles.usual]}
        />
        {this.renderField()}
        {isShowSelectBtn && this.renderButton()}
        {renderOtherBtn}
        {isTouchInput && (
          <TouchableOpacity
            role="button"
            aria-label={this.props.text}
            style={StyleSheet.absoluteFill}
            onPress={() => touchFun?.()}
          />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', minHeight: 44, borderColor: color.colorBorderGray },
  label: { marginVertical: 12 },
  usual: web({ width: points(75) }),
  long: web({ width: points(120), maxWidth: '50%' }),
  longest: web({ width: points(150), maxWidth: '50%' }),
  field: { flex: 1, minWidth: 0, marginVertical: 12, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  button: { height: 44, alignItems: 'flex-end', justifyContent: 'center' },
  buttonImage: { width: 17, height: 17, resizeMode: 'contain' },
});
