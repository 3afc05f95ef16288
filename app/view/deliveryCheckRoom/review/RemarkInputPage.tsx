import { BasePage } from '@app/components/base';
import { GrowingInput } from '@app/components/kit/GrowingInput';
import { draftOf } from '@app/services/storage/draft';
import { ScrollView, StyleSheet, View } from 'react-native';

interface RemarkParams {
  defaultText?: string;
  placeholder: string;
  /** Where the text is kept until the page is left. */
  draftKey: string;
  onDone: (text: string) => void;
}

/** A long text on a page of its own. */
export class RemarkInputPage extends BasePage<'deliveryCheckRoom', RemarkParams, { text: string }> {
  state = { text: this.props.defaultText ?? '' };
  private isFinished = false;
  private draft = draftOf<string>(this.props.draftKey);

  async componentDidMount() {
    this.life.endsWith(() => void this.draft.drop());
    const text = await this.draft.read();
    if (text !== undefined && !this.life.isOver) this.setState({ text });
  }

  private type = (text: string) => {
    this.draft.write(text);
    this.setState({ text });
  };

  private finish = () => {
    if (this.isFinished) return;
    this.isFinished = true;
    const value = this.state.text.trim();
    const { defaultText = '', onDone } = this.props;
    if (value !== defaultText) onDone(value);
    this.router.jumpPop();
  };

  render() {
    const { color } = this;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '复验备注信息',
          rightButton: this.renderRightButton({ title: this.strings.finished, onPress: this.finish }),
        })}
        <ScrollView>
          <GrowingInput
            autoFocus
            value={this.state.text}
            placeholder={this.props.placeholder}
            aria-label={this.props.placeholder}
            returnKeyType="done"
            blurOnSubmit
            onSubmitEditing={this.finish}
            onChangeText={this.type}
            style={[styles.input, { backgroundColor: color.container }]}
          />
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  input: { minHeight: 250, padding: 16, fontSize: 15, lineHeight: 22 },
});
