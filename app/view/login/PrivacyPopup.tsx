import { BasePage } from '@app/components/base';
import { OverlaysMuted } from '@app/components/kit/overlay';
import { PopupPage } from '@app/components/kit/PopupPage';
import { baseUrls } from '@app/services/config';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface PrivacyPopupProps {
  /** Told the answer: agreed or not. */
  callback?: (agreed: boolean) => void;
}

const permissions = [
  '1.存储权限 开启权限后，可在app进行图片下载，文件上传等功能使用',
  '2.位置权限 开启权限后，可在app进行上班打卡，差旅用车等功能使用',
  '3.摄像头权限 开启权限后，可在app进行二维码扫码，拍照上传图片等功能使用',
];

/** Asks for consent to the user agreement and the privacy policy. Opened and closed through its reference. */
export class PrivacyPopup extends BasePage<'login', PrivacyPopupProps, { covered: boolean }> {
  state = { covered: false };
  private popup = createRef<PopupPage>();
  private watch?: ReturnType<typeof setInterval>;

  componentWillUnmount() {
    clearInterval(this.watch);
  }

  ModalShow = () => this.popup.current?.show();
  ModalHide = () => this.popup.current?.dismiss();

  answer = (agreed: boolean) => {
    this.props.callback?.(agreed);
    this.ModalHide();
  };

  /** Out of sight until the user is back on the scene that shows it. */
  private waitBelow() {
    const { currentScene } = globals.myActions;
    clearInterval(this.watch);
    this.setState({ covered: true });
    this.watch = setInterval(() => {
      if (globals.myActions.currentScene !== currentScene) return;
      clearInterval(this.watch);
      this.setState({ covered: false });
    }, 200);
  }

  private renderLink(title: string, page: string) {
    const url = `${baseUrls.BrantelGroupWebApp}Page/${page}.html`;
    const open = () => {
      this.waitBelow();
      this.router.jumpToPage('webViewContainer', { title, url });
    };
    return (
      <Text role="link" style={styles.accent} onPress={open}>
        《{title}》
      </Text>
    );
  }

  private renderButton(title: string, colour: string, agreed: boolean) {
    return (
      <TouchableOpacity role="button" style={styles.button} onPress={() => this.answer(agreed)}>
        <Text style={[styles.buttonText, { color: colour }]}>{title}</Text>
      </TouchableOpacity>
    );
  }

  render() {
    const line = { backgroundColor: '#ECE0F5' };
    return (
      <OverlaysMuted value={this.state.covered}>
        <PopupPage
          ref={this.popup}
          animateType="none"
          closable={false}
          width={295}
          height={380}
          style={styles.card}
        >
          <View style={styles.title}>
            <Text style={styles.titleText}>温馨提示</Text>
          </View>
          <View style={[styles.divider, line]} />
          <ScrollView style={styles.body} contentContainerStyle={styles.content}>
            <Text style={styles.text}>
              {' 欢迎使用岚峰移动办公，在您使用的时候，需要连接网络，产生的流量费用请咨询当地运营商。'}
            </Text>
            <Text style={styles.text}>
              {this.renderLink('用户协议', 'userageement')}和
              {this.renderLink('隐私权政策', 'privacypolicies')}
            </Text>
            <Text style={styles.text}>使用前请认真阅读。您需要同意并授权全部条款后再开启我们的服务。</Text>
            <Text style={styles.text}>您可以随时在"设置-隐私"中关闭个性化推挤权限，仅使用App基本功能。</Text>
            {permissions.map((permission) => (
              <Text key={permission} style={styles.text}>
                {permission}
              </Text>
            ))}
          </ScrollView>
          <View style={[styles.divider, line]} />
          <View style={styles.buttons}>
            {this.renderButton('不同意', color.textPrimary, false)}
            <View style={[styles.between, line]} />
            {this.renderButton('同意并继续', color.primary, true)}
          </View>
        </PopupPage>
      </OverlaysMuted>
    );
  }
}

const styles = StyleSheet.create({
  card: { borderRadius: 18 },
  title: { height: 48, alignItems: 'center', justifyContent: 'center' },
  titleText: { fontSize: 16, fontWeight: '500', color: color.textPrimary },
  divider: { height: 1 },
  body: { height: 240, flexGrow: 0, flexShrink: 0, marginVertical: 20 },
  content: { paddingHorizontal: 18, gap: 8 },
  text: { fontSize: 14, lineHeight: 21, color: color.textPrimary },
  buttons: { height: 48, flexDirection: 'row', alignItems: 'center' },
  between: { width: 1, height: 18 },
  button: { flex: 1, height: 48, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 15 },
  accent: { color: color.primary },
});
