import { BasePage } from '@app/components/base';
import { color } from '@app/services/theme';
import { type StyleProp, StyleSheet, Text, TextInput, View, type ViewStyle } from 'react-native';

interface ChatInfoParams {
  title?: string;
  text?: string;
  /** Handed back as it came. */
  editType?: unknown;
  saveEditInfo?: (result: { text: string; editType: unknown }) => void;
  style?: StyleProp<ViewStyle>;
}

/** Editor for the name or the notice of a group, or for the user's nickname in it. */
export class ChatInfoEdit extends BasePage<'message', ChatInfoParams, { text: string }> {
  state = { text: this.props.text ?? '' };

  private confirm = () => {
    const { saveEditInfo, editType } = this.props;
    saveEditInfo?.({ text: this.state.text, editType });
    this.router.jumpPop();
  };

  render() {
    const { title, style } = this.props;
    const { text } = this.state;
    return (
      <View style={[styles.page, style]}>
        {this.renderNavBar({
          title,
          rightButton: this.renderRightButton({ title: '确定', onPress: this.confirm }),
        })}
        <View style={[styles.box, { width: this.windowWidth - 20 }]}>
          {/* The text itself, unseen, keeps the room for the input that lies over it. */}
          <Text aria-hidden style={[styles.text, styles.room]}>
            {`${text} `}
          </Text>
          <TextInput
            multiline
            value={text}
            placeholder={title === '群聊名称' ? '请输入群聊名称' : '请输入群公告'}
            placeholderTextColor={color.textSecondary}
            style={[styles.text, styles.input]}
            onChangeText={(changed) => this.setState({ text: changed })}
          />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  box: { minHeight: 200, margin: 10, padding: 10, borderRadius: 8, backgroundColor: color.container },
  text: { fontSize: 15, lineHeight: 22 },
  room: { opacity: 0, paddingBottom: 20 },
  input: { position: 'absolute', top: 10, bottom: 10, left: 10, right: 10, color: color.textPrimary },
  page: { flex: 1, backgroundColor: color.colorBgGray },
});
