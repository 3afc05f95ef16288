import { DividerLine } from '@app/components/formRow';
import { PopupPage } from '@app/components/kit/PopupPage';
import { color } from '@app/services/theme';
import { Component, createRef } from 'react';
import { Dimensions, ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';

export type ReachKind = 'tel' | 'email';

interface PhoneMailChoicePopupProps {
  type: ReachKind;
  /** Numbers or addresses. */
  data: readonly string[];
  callBack: (answer: { type: ReachKind; data: string }) => void;
}

const ROW = 50;
const MOST_ROWS = 5;

/** One of several numbers or addresses of a contact; `show()` opens it. */
export class PhoneMailChoicePopup extends Component<PhoneMailChoicePopupProps> {
  private popup = createRef<PopupPage>();

  show = () => this.popup.current?.show();

  private choose(data: string) {
    this.popup.current?.dismiss();
    this.props.callBack({ type: this.props.type, data });
  }

  render() {
    const { data } = this.props;
    return (
      <PopupPage
        ref={this.popup}
        animateType="center"
        width={Dimensions.get('window').width - 160}
        height={Math.min(data.length, MOST_ROWS) * ROW}
      >
        <ScrollView>
          {data.map((value, at) => (
            <TouchableOpacity key={at} role="button" style={styles.row} onPress={() => this.choose(value)}>
              {at > 0 && <DividerLine style={styles.line} />}
              <Text numberOfLines={1} style={styles.text}>
                {value}
              </Text>
            </TouchableOpacity>
          ))}
        </ScrollView>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  row: { height: ROW, paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', top: 0, left: 0, right: 0 },
  text: { fontSize: 15, color: color.textPrimary },
});
