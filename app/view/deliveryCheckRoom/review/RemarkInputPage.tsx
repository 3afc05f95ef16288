import { BasePage } from '@app/components/base';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { BackKey } from '@app/components/kit/backKey';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, type TextInputProps, View } from 'react-native';

interface RemarkParams {
  defaultText?: string;
  placeholder: string;
  /** Gets what is typed, for its draft, and nothing when that is given up. */
  onType: (text?: string) => void;
  onDone: (text: string) => void;
}

/** Browsers begin before the text. */
const continueText: TextInputProps['onFocus'] = ({ nativeEvent }) => {
  const field = nativeEvent.target as unknown as HTMLTextAreaElement;
  field.setSelectionRange(field.value.length, field.value.length);
};

/** A long text on a page of its own. */
export class RemarkInputPage extends BasePage<'deliveryCheckRoom', RemarkParams, { text: string }> {
  state = { text: this.props.defaultText ?? '' };
  private isFinished = false;

  private type = (text: string) => {
    this.setState({ text });
    this.props.onType(text);
  };

  private finish = () => {
    if (this.isFinished) return;
    this.isFinished = true;
    const value = this.state.text.trim();
    const { defaultText = '', onDone, onType } = this.props;
    if (value === defaultText) onType();
    else onDone(value);
    this.router.jumpPop();
  };

  private leave = () => {
    this.isFinished = true;
    this.props.onType();
    this.router.jumpPop();
  };

  /** The keyboard was put away. Buttons have their own meaning, and another app or tab takes the focus only for a while. */
  private endEditing: TextInputProps['onBlur'] = ({ nativeEvent }) => {
    const { relatedTarget } = nativeEvent as unknown as FocusEvent;
    if (!relatedTarget && document.hasFocus() && !this.life.isOver) this.finish();
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        <BackKey onPress={this.leave} />
        {this.renderNavBar({
          title: '复验备注信息',
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: this.renderRightButton({ title: this.strings.finished, onPress: this.finish }),
        })}
        <ScrollView>
          <AutoGrowTextInput
            autoFocus
            value={this.state.text}
            placeholder={this.props.placeholder}
            aria-label={this.props.placeholder}
            returnKeyType="done"
            blurOnSubmit
            onSubmitEditing={this.finish}
            onFocus={continueText}
            onBlur={this.endEditing}
            onChangeText={this.type}
            style={styles.input}
          />
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  input: { minHeight: 250, padding: 16, fontSize: 15, lineHeight: 22, backgroundColor: color.container },
});
