import { BaseComponent } from '@app/components/base';
import { PopupPage } from '@app/components/kit/PopupPage';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TextInput, TouchableHighlight, View } from 'react-native';

/** A plain question, and one that wants a reason. */
export const PLAIN = 0;
export const REASON = 1;

interface DeleteModalProps {
  type?: number;
  /** The answer was 确定; `text` is the reason, empty for a plain question. */
  chooseClick?: (type: number, text: string) => void;
  selectModalClose?: () => void;
}

interface State {
  type: number;
  title: string;
  /** The question, or the placeholder of the reason. */
  text: string;
  reason: string;
}

/** Asks before something of the circle is deleted: `setDeleteType(...)`, then `show()`; `ask(...)` for another thing. */
export class DeleteModal extends BaseComponent<DeleteModalProps, State> {
  state: State = { type: this.props.type ?? PLAIN, title: '', text: '', reason: '' };
  private popup = createRef<PopupPage>();

  setDeleteType(type: number, title: string, text: string) {
    this.setState({ type, title, text });
  }

  /** Empties the reason. */
  setDeletText() {
    this.setState({ reason: '' });
  }

  show() {
    this.popup.current?.show();
  }

  /** What was typed about something else goes. */
  ask = (type: number, title: string, text: string) => {
    this.setDeleteType(type, title, text);
    this.setDeletText();
    this.show();
  };

  close() {
    host.Keyboard.dismiss();
    this.popup.current?.dismiss();
  }

  private confirm = () => {
    const { type, text, reason } = this.state;
    if (type === REASON && !reason) return this.toast(text || '请输入删除原因');
    this.close();
    this.props.chooseClick?.(type, type === PLAIN ? '' : reason);
  };

  private renderButton(label: string, onPress: () => void, isMain = false) {
    return (
      <TouchableHighlight
        role="button"
        underlayColor={color.background}
        style={[styles.button, isMain && styles.second]}
        onPress={onPress}
      >
        <Text style={[styles.label, isMain && styles.main]}>{label}</Text>
      </TouchableHighlight>
    );
  }

  render() {
    const { type, title, text, reason } = this.state;
    return (
      <PopupPage
        ref={this.popup}
        animateType="center"
        width={this.windowWidth - 60}
        style={styles.box}
        dismissCallBack={this.props.selectModalClose}
      >
        <Text style={styles.title}>{title}</Text>
        <View style={styles.middle}>
          {type === PLAIN ? (
            <Text style={styles.question}>{text}</Text>
          ) : (
            <TextInput
              multiline
              value={reason}
              placeholder={text}
              placeholderTextColor={color.colorPlaceholder}
              style={styles.reason}
              onChangeText={(typed) => this.setState({ reason: typed })}
            />
          )}
        </View>
        <View style={styles.buttons}>
          {this.renderButton('取消', () => this.close())}
          {this.renderButton('确定', this.confirm, true)}
        </View>
      </PopupPage>
    );
  }
}

const NAME = 'DeleteModal';

const show = (isShow: boolean, more?: object) =>
  globals.store.dispatch({ type: 'showModal', name: NAME, isShow, ...more });

interface RootDeleteModalProps {
  isShow?: boolean | 1;
  type?: number;
  title?: string;
  centerStr?: string;
}

/** The same above the whole app, for what is only a part of a page. The answer is the event `CircleDeleteDynamic`. */
class RootDeleteModal extends BaseComponent<RootDeleteModalProps> {
  private modal = createRef<DeleteModal>();

  componentDidMount() {
    if (this.props.isShow) this.open();
  }

  componentDidUpdate({ isShow }: RootDeleteModalProps) {
    if (isShow === this.props.isShow) return;
    if (this.props.isShow) this.open();
    else this.modal.current?.close();
  }

  private open() {
    const { type = PLAIN, title = '', centerStr = '' } = this.props;
    this.modal.current?.ask(type, title, centerStr);
  }

  render() {
    return (
      <DeleteModal
        ref={this.modal}
        chooseClick={(type, data) => eventBus.emit('CircleDeleteDynamic', { type, data })}
        selectModalClose={() => show(false)}
      />
    );
  }
}

export const showRootDeleteModal = (type: number, title: string, centerStr: string) =>
  show(true, { modal: RootDeleteModal, data: { type, title, centerStr } });

const styles = StyleSheet.create({
  box: { minHeight: 180 },
  title: {
    paddingTop: 20,
    paddingHorizontal: 16,
    fontSize: 17,
    lineHeight: 24,
    fontWeight: '600',
    textAlign: 'center',
    color: color.textPrimary,
  },
  middle: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 16, paddingVertical: 12 },
  question: { fontSize: 15, lineHeight: 22, textAlign: 'center', color: color.textFive },
  reason: {
    height: 70,
    padding: 8,
    borderRadius: 6,
    fontSize: 15,
    lineHeight: 20,
    color: color.textPrimary,
    backgroundColor: color.circleItemBg1,
  },
  buttons: {
    flexDirection: 'row',
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  button: { flex: 1, height: 50, justifyContent: 'center' },
  second: { borderLeftWidth: appStyles.cssSize.minSize, borderLeftColor: color.divider },
  label: { fontSize: 17, textAlign: 'center', color: color.textFive },
  main: { fontWeight: '500', color: color.primary },
});
