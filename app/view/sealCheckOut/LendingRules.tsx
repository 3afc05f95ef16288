import { BaseComponent } from '@app/components/base';
import { DialogModal } from '@app/components/kit/DialogModal';
import { SealCheckOutApi } from '@app/services/api/SealCheckOutApi';
import { sealApplication as texts } from '@app/services/strings/sealApplication';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text } from 'react-native';

interface RulesProps {
  /** They were read, or did not come. */
  onDone: () => void;
}

interface State {
  rules: string;
  isOpen: boolean;
}

/** What holds for whoever takes a seal out of its keeper's hands: shown at once, and again by `show`. */
export class LendingRules extends BaseComponent<RulesProps, State> {
  state: State = { rules: '', isOpen: false };

  componentDidMount() {
    this.load();
  }

  private load(isPressed = false) {
    this.fetch<string>({
      url: SealCheckOutApi.LoadTipInfo,
      by: 'post',
      body: {},
      loading: isPressed,
      take: (rules) => {
        if (rules) this.setState({ rules: rules.replaceAll('<br/>', '\n'), isOpen: true });
        else this.props.onDone();
      },
      failed: (text) => {
        if (isPressed) this.toast(text);
        this.props.onDone();
      },
    });
  }

  show() {
    if (this.state.rules) this.setState({ isOpen: true });
    else this.load(true);
  }

  private close = () => this.setState({ isOpen: false });

  render() {
    return (
      <>
        <DialogModal
          closable
          visible={this.state.isOpen}
          title={texts.tip}
          footer={[{ text: '确定', onPress: this.close }]}
          onClose={this.close}
          onClosed={this.props.onDone}
        >
          <ScrollView style={{ maxHeight: 360 }}>
            <Text style={styles.text}>{this.state.rules}</Text>
          </ScrollView>
        </DialogModal>
        {this.renderLoading()}
      </>
    );
  }
}

const styles = StyleSheet.create({
  text: { fontSize: 15, lineHeight: 24, color: color.textPrimary },
});
