import { BasePage } from '@app/components/base';
import type { Picture } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { PopupPage } from '@app/components/kit/PopupPage';
import { keepsFocus } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { recorder } from './recorder';

interface State {
  seconds: number;
  isRecording: boolean;
  hasStopped: boolean;
  name: string;
  /** The keyboard is up, and the box makes room for it. */
  isTyping: boolean;
}

/** Voice memos. */
export class RecorderDemo extends BasePage<'deliveryCheckRoom', {}, State> {
  state: State = { seconds: 0, isRecording: false, hasStopped: false, name: '', isTyping: false };
  private popup = createRef<PopupPage>();
  private timer?: ReturnType<typeof setInterval>;

  componentWillUnmount() {
    if (this.state.isRecording) this.end();
  }

  private start = () => {
    this.setState({ isRecording: true });
    recorder.start(60).catch(this.log);
    this.timer = setInterval(() => this.setState(({ seconds }) => ({ seconds: seconds + 1 })), 1000);
  };

  private end() {
    clearInterval(this.timer);
    recorder.stop().catch(this.log);
  }

  private stop = () => {
    this.end();
    this.setState({ isRecording: false, hasStopped: true });
  };

  private finish = () => {
    this.stop();
    this.popup.current?.show();
  };

  private confirm = () => {
    if (!this.state.name) return this.toast('请填写录音名称');
    this.popup.current?.dismiss();
    this.router.jumpPop();
  };

  private renderButton = (text: string, { source }: Picture, onPress: () => void) => (
    <TouchableOpacity role="button" style={styles.button} onPress={onPress}>
      <Image source={source} style={styles.icon} />
      <Text style={styles.text}>{text}</Text>
    </TouchableOpacity>
  );

  render() {
    const { seconds, isRecording, hasStopped, name, isTyping } = this.state;
    const { voice_wave_ic, recoding_ic, record_stop_ic, complete_ic } = this.Images;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '语音备忘' })}
        <View style={styles.body}>
          <Text style={styles.seconds}>{seconds}</Text>
          <Image source={voice_wave_ic.source} style={styles.wave} />
          <View style={styles.row}>
            {isRecording ? (
              <>
                {this.renderButton('停止录音', record_stop_ic, this.stop)}
                {this.renderButton('完成', complete_ic, this.finish)}
              </>
            ) : (
              this.renderButton(hasStopped ? '继续录音' : '开始录音', recoding_ic, this.start)
            )}
          </View>
          {this.renderButton('播放', complete_ic, () => void recorder.play().catch(this.log))}
        </View>
        <PopupPage
          ref={this.popup}
          animateType="bottomup"
          width={this.windowWidth - 32}
          height={this.windowHeight}
          style={[styles.popup, !isTyping && { justifyContent: 'center' }]}
        >
          <View style={[styles.box, isTyping && { marginTop: this.utils.switchScaleSize(200) }]}>
            <TextInput
              autoFocus
              style={styles.input}
              placeholder="请输入语音名称"
              maxLength={50}
              value={name}
              onChangeText={(typed) => this.setState({ name: typed })}
              onFocus={() => this.setState({ isTyping: true })}
              onBlur={() => this.setState({ isTyping: false })}
            />
            <View style={styles.choices}>
              <TouchableOpacity
                {...keepsFocus}
                role="button"
                style={styles.choice}
                onPress={() => this.popup.current?.dismiss()}
              >
                <Text style={styles.text}>取消</Text>
              </TouchableOpacity>
              <TouchableOpacity
                {...keepsFocus}
                role="button"
                style={[styles.choice, styles.second]}
                onPress={this.confirm}
              >
                <Text style={styles.text}>完成</Text>
              </TouchableOpacity>
            </View>
          </View>
        </PopupPage>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  body: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24 },
  seconds: { fontSize: 48, color: color.textPrimary },
  wave: { width: 240, height: 60, resizeMode: 'contain' },
  row: { flexDirection: 'row', gap: 40 },
  button: { alignItems: 'center', gap: 8 },
  icon: { width: 48, height: 48, resizeMode: 'contain' },
  text: { fontSize: 15, color: color.textPrimary },
  popup: { backgroundColor: 'transparent' },
  box: { borderWidth: 1, borderRadius: 8, borderColor: color.divider, backgroundColor: color.container },
  input: { height: 88, paddingHorizontal: 16, fontSize: 16, color: color.textPrimary },
  choices: { flexDirection: 'row', borderTopWidth: 1, borderColor: color.divider },
  choice: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  second: { borderLeftWidth: 1, borderColor: color.divider },
});
