import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { PopupPage } from '@app/components/kit/PopupPage';
import { globals } from '@app/services/globals';
import { createRef } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { dueNotice, readRecord, storeRecord, type WorkPassNotice } from './noticeRecord';
import { openNotice } from './noticeTargets';

interface WorkPassModalProps {
  isShow?: boolean | 1;
  data?: WorkPassNotice;
  /** Asks for the next notice. */
  checkAll?: boolean;
}

const send = (action: object) =>
  globals.store.dispatch({ type: 'showModal', name: 'WorkPassModal', ...action });

/** Shows one notice of the server at a time, each as a picture that opens something. */
export class WorkPassModal extends BasePage<'main', WorkPassModalProps> {
  private popup = createRef<PopupPage>();
  private timer?: ReturnType<typeof setTimeout>;

  componentDidMount() {
    if (this.props.isShow) void this.show();
  }

  componentDidUpdate({ isShow, checkAll }: WorkPassModalProps) {
    if (this.props.isShow !== isShow) {
      if (this.props.isShow) void this.show();
      else this.popup.current?.dismiss();
    }
    if (this.props.checkAll && !checkAll) void this._checkAll();
  }

  componentWillUnmount() {
    clearTimeout(this.timer);
  }

  private hide = () => send({ isShow: false });

  /** Marks the notice as seen before it is shown. */
  async show() {
    const record = await readRecord();
    const notice = record?.workPass?.find(({ id }) => id === this.props.data?.id);
    if (!record || !notice || notice.show) return this.hide();
    notice.show = true;
    await storeRecord(record);
    if (this.props.isShow) this.popup.current?.show();
  }

  async _checkAll() {
    const record = await readRecord();
    const notice = dueNotice(record?.workPass?.filter(({ hasShowView }) => !hasShowView));
    if (notice && !this.props.isShow) send({ isShow: true, data: { data: notice } });
  }

  private dismissed = () => {
    // The back key closes the pop-up alone.
    if (this.props.isShow) this.hide();
    if (globals.myActions.currentParams.moduleName !== 'main') return;
    this.timer = setTimeout(() => {
      // Back from the page of a notice, the host asks when the scenes stand still, and would hide what is shown now.
      if (!globals.pop_callBack) void this._checkAll();
    }, 200);
  };

  private complete = () => {
    const { data } = this.props;
    this.hide();
    if (data) openNotice(data);
  };

  render() {
    return (
      <PopupPage
        ref={this.popup}
        animateType="center"
        width={this.windowWidth}
        height={this.windowHeight}
        style={styles.screen}
        dismissCallBack={this.dismissed}
      >
        <TouchableOpacity
          role="button"
          activeOpacity={0.9}
          accessibilityLabel={this.props.data?.title}
          onPress={this.complete}
        >
          <Image source={{ uri: this.props.data?.image }} style={styles.picture} />
        </TouchableOpacity>
        <View style={styles.row}>
          <TouchableOpacity role="button" accessibilityLabel="关闭" hitSlop={10} onPress={this.hide}>
            <Image source={this.Images.work_delete.source} style={styles.close} />
          </TouchableOpacity>
        </View>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  screen: { alignItems: 'center', justifyContent: 'center', borderRadius: 8, backgroundColor: 'transparent' },
  picture: { width: 280, height: 360, borderRadius: 8 },
  row: { height: 50, marginTop: 35, justifyContent: 'center' },
  close: { width: 35, height: 35 },
});
