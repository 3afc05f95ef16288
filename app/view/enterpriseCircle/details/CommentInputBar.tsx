/*
 * Lets the user write a comment or a reply in an overlay and hands the text to its owner. The
 * text, the placeholder, the reply flag and the anonymity choice live in its own state, so the
 * owner steers it through a ref with the public setters, while typing, hiding the name, sending
 * and closing are reported back through callbacks. Sending neither clears the text nor closes the
 * overlay: the owner does that by changing `show` and calling the method that empties the bar.
 */
import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { Overlay } from '@app/components/kit/overlay';
import { host } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';

export interface CommentSubmission {
  anonymous: boolean;
  /** As it was typed. */
  content: string;
  /** A reply, not a comment on the post. */
  pingLunType: boolean;
}

interface CommentInputBarProps {
  show: boolean;
  /** Comments may be anonymous. Read once, as the text that it begins with. */
  anonymous?: boolean;
  /**
   * Read once, as the first text. Later changes of this prop have no effect; `setText` is the way
   * to replace the text afterwards.
   */
  value?: string;
  onChangeText: (text: string) => void;
  /** The user wants no name with it, or a name again. */
  onHideName: (anonymous: boolean) => void;
  onSubmit: (submission: CommentSubmission) => void;
  /** Closed without sending. */
  hideSelf: (pingLunType: boolean) => void;
}

const USUAL = '说点什么吧…';

/** Where a comment or a reply is written, above the keyboard. It keeps its text while it is hidden. */
export class CommentInputBar extends BaseComponent<CommentInputBarProps> {
  state = {
    text: this.props.value ?? '',
    mayHide: !!this.props.anonymous,
    anonymous: false,
    placeholder: USUAL,
    pingLunType: false,
  };

  /**
   * Changes the field without calling `onChangeText`, so an owner that keeps a copy has to update
   * that itself.
   */
  setText = (text: string) => this.setState({ text });
  deleteText = () => this.setText('');
  setPlaceholder = (placeholder: string) => this.setState({ placeholder });
  setpingLunType = (pingLunType: boolean) => this.setState({ pingLunType });
  /**
   * Decides whether the choice is offered, not whether it is made: `anonymous` stays as it is. A
   * choice already made stays visible even when this is set to false.
   */
  setAnonymous = (mayHide: boolean) => this.setState({ mayHide });

  /**
   * Serves both the checkbox and an owner that restores a choice through the ref. The owner is
   * told in both cases, which keeps its copy equal to this state.
   */
  hideName = (anonymous: boolean) => {
    this.setState({ anonymous });
    this.props.onHideName(anonymous);
  };

  /**
   * Turns the bar back to an empty one in a single update. The anonymity choice is left alone, so
   * it also holds for the next comment.
   */
  deletePlaceholderAndTextAndSetpingLunType(pingLunType: boolean) {
    this.setState({ placeholder: USUAL, text: '', pingLunType });
  }

  private type = (text: string) => {
    this.setText(text);
    this.props.onChangeText(text);
  };

  /**
   * The trimmed text only decides whether there is something to send; what goes out keeps its
   * spaces. For example " \n " stops here, while "  好的  " is submitted with two spaces on either
   * side.
   */
  private send = () => {
    const { text: content, anonymous, pingLunType } = this.state;
    if (!content.trim()) return;
    host.Keyboard.dismiss();
    this.props.onSubmit({ anonymous, content, pingLunType });
  };

  /**
   * The reply flag goes along because the owner treats the two cases differently: the text of an
   * abandoned reply is thrown away, that of a comment is kept.
   */
  private close = () => {
    host.Keyboard.dismiss();
    this.props.hideSelf(this.state.pingLunType);
  };

  render() {
    const { text, placeholder, mayHide, anonymous } = this.state;
    const { kvz_circle_rect_selected, kvz_circle_rect } = this.Images;
    return (
      <Overlay
        open={this.props.show}
        animation="fade"
        backdropColor="transparent"
        onBackdropPress={this.close}
        onBack={this.close}
      >
        <View style={styles.strip}>
          <TextInput
            autoFocus
            multiline
            maxLength={200}
            value={text}
            placeholder={placeholder}
            placeholderTextColor={color.colorPlaceholder}
            style={styles.input}
            onChangeText={this.type}
          />
          <View style={styles.line}>
            {/* Who has chosen it sees it, and what is sent is what is seen. */}
            {(mayHide || anonymous) && (
              <TouchableOpacity
                role="checkbox"
                aria-checked={anonymous}
                hitSlop={8}
                style={styles.choice}
                onPress={() => this.hideName(!anonymous)}
              >
                <Image
                  source={(anonymous ? kvz_circle_rect_selected : kvz_circle_rect).source}
                  style={styles.box}
                />
                <Text style={styles.label}>匿名评论</Text>
              </TouchableOpacity>
            )}
            <View style={styles.room} />
            <TouchableOpacity
              role="button"
              hitSlop={8}
              style={[styles.send, !text.trim() && styles.faint]}
              onPress={this.send}
            >
              <Text style={styles.sendText}>发送</Text>
            </TouchableOpacity>
          </View>
        </View>
      </Overlay>
    );
  }
}

const styles = StyleSheet.create({
  strip: {
    height: 160,
    marginTop: 'auto',
    paddingHorizontal: 15,
    paddingTop: 12,
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
    backgroundColor: color.container,
  },
  input: {
    height: 96,
    padding: 10,
    borderRadius: 6,
    fontSize: 15,
    lineHeight: 22,
    textAlignVertical: 'top',
    color: color.textPrimary,
    backgroundColor: color.background,
  },
  line: { flexDirection: 'row', alignItems: 'center', height: 28, marginTop: 12 },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  box: { width: 18, height: 18 },
  label: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  room: { flex: 1 },
  send: {
    width: 64,
    height: 26,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.primary,
  },
  faint: { opacity: 0.5 },
  sendText: { fontSize: 14, lineHeight: 18, color: color.textPureWhite },
});
