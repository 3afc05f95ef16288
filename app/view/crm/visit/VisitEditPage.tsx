import { BasePage } from '@app/components/base';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { BackKey } from '@app/components/kit/backKey';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type LongText, longTexts } from './visitForm';

interface VisitTextParams {
  fromType: LongText;
  text: string;
  /** Gets what was written, when it is another text. */
  onDone: (field: LongText, text: string) => void;
  /** Gets it at each change: a long text must not be lost with the app. */
  onWrite?: (field: LongText, text: string) => void;
}

/** One of the long texts of a visit. */
export class VisitEditPage extends BasePage<'crm', VisitTextParams, { text: string }> {
  state = { text: this.props.text };
  private isDone = false;

  private write = (text: string) => {
    this.setState({ text });
    this.props.onWrite?.(this.props.fromType, text.trim());
  };

  private finish = () => {
    if (this.isDone) return;
    this.isDone = true;
    const { text, fromType, onDone } = this.props;
    const written = this.state.text.trim();
    if (written !== text) onDone(fromType, written);
    this.router.jumpPop();
  };

  /** The keyboard was closed. Another window over this one ends nothing. */
  private left = () => document.hasFocus() && this.finish();

  render() {
    const prompt = longTexts[this.props.fromType];
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: prompt,
          titleStyle: styles.title,
          leftButton: this.renderLeftButton({ onPress: this.finish }),
          rightButton: this.renderRightButton({ title: '完成', onPress: this.finish }),
        })}
        <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
          <AutoGrowTextInput
            autoFocus
            blurOnSubmit
            returnKeyType="done"
            aria-label={prompt}
            placeholder={prompt}
            value={this.state.text}
            style={styles.input}
            onChangeText={this.write}
            onSubmitEditing={this.finish}
            onBlur={this.left}
          />
        </ScrollView>
        <BackKey onPress={this.finish} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // The longest one has room beside the buttons.
  title: { fontSize: 15, letterSpacing: 0 },
  input: { minHeight: 250, padding: 16, fontSize: 15, lineHeight: 24, backgroundColor: color.container },
});
