import { Avatar } from '@app/components/addressBook/Avatar';
import { BasePage, tracked } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { MainButton } from '@app/components/widgets/MainButton';
import { globals } from '@app/services/globals';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { plainName } from '@app/services/tools/plainName';
import { Fragment, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isRegistered } from './portrait';

const steps = ['身份核对', '采集人像', '完成采集'];

/** Makes the user's face known to the gates of the offices, in three steps. */
class FaceEntry extends BasePage<'FaceEntry', {}, { step: 1 | 2 | 3 }> {
  state: { step: 1 | 2 | 3 } = { step: 1 };
  private user = globals.userInfo;

  private check = () =>
    this.busily(async () => {
      const next = () => this.life.isOver || this.setState({ step: 2 });
      const isKnown = await isRegistered(this.user?.id ?? '').catch(() => undefined);
      if (this.life.isOver) return;
      if (isKnown === undefined) return this.toast('目前还不能获取到您是否采集了面部数据，请重试');
      if (!isKnown) return void next();
      void this.confirmed('您人脸已注册，是否进行人脸修改？').then((isYes) => isYes && next());
    });

  private capture = () =>
    this.router.jumpToPage('faceRecongnize', {
      onCollectFinish: (isDone: boolean) => {
        if (isDone && !this.life.isOver) this.setState({ step: 3 });
      },
    });

  private renderButton(text: string, onPress: () => void) {
    return (
      <View style={styles.buttonArea}>
        <Image
          source={this.Images.FE_bgForButton.source}
          resizeMode="stretch"
          style={StyleSheet.absoluteFill}
        />
        <MainButton title={text} style={styles.button} onPress={onPress} />
      </View>
    );
  }

  private renderSteps() {
    const { step } = this.state;
    return (
      <View style={styles.steps}>
        {steps.map((name, at) => {
          const isOver = at + 1 < step;
          const own = at + 1 === step ? color.primary : isOver ? color.textPrimary : color.textSecondary;
          return (
            <Fragment key={name}>
              {at > 0 && <View style={styles.line} />}
              <Text
                aria-current={at + 1 === step ? 'step' : undefined}
                style={{ flexShrink: 0, fontSize: 14, color: own }}
              >
                {name}
              </Text>
            </Fragment>
          );
        })}
      </View>
    );
  }

  private renderIdentity() {
    const { id = '', displayName, companyName, departmentName } = this.user ?? {};
    return (
      <View style={styles.fill}>
        <View style={styles.card}>
          <Avatar id={id} size={120} radius={12} />
          <Text style={styles.name}>{plainName(displayName)}</Text>
          <Text style={[styles.text, styles.plain]}>{companyName}</Text>
          <Text style={styles.text}>{departmentName}</Text>
        </View>
        {this.renderButton('采集人像并绑定', this.check)}
      </View>
    );
  }

  private renderStep(): ReactNode {
    switch (this.state.step) {
      case 1:
        return this.renderIdentity();
      case 2:
        return (
          <View style={styles.fill}>
            <Image source={this.Images.FE_howToPlay.source} style={styles.picture} />
            {this.renderButton('开始采集', this.capture)}
          </View>
        );
      default:
        return (
          <View style={styles.fill}>
            <Image source={this.Images.FE_done.source} style={styles.done} />
            <Text style={styles.title}>人像采集完成</Text>
            {['员工信息关联成功', '在规定工作区域内可通过面部识别出入工作区', '祝：工作顺利'].map((line) => (
              <Text key={line} style={styles.text}>
                {line}
              </Text>
            ))}
            {this.renderButton('确定', () => this.router.jumpPop())}
          </View>
        );
    }
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '员工人像信息采集' })}
        {this.renderSteps()}
        {this.renderStep()}
        {this.renderLoading()}
      </View>
    );
  }
}

export const FaceEntryPage = tracked(trackEventNames.Track_FaceRecongnize, FaceEntry);

const styles = StyleSheet.create({
  fill: { flex: 1, alignItems: 'center' },
  steps: {
    height: 40,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.container,
  },
  // Large texts take its room.
  line: { flexShrink: 1, width: 40, height: 1, marginHorizontal: 8, backgroundColor: color.divider },
  card: {
    alignSelf: 'stretch',
    margin: 16,
    padding: 32,
    borderRadius: 12,
    alignItems: 'center',
    gap: 6,
    backgroundColor: color.container,
  },
  name: { marginTop: 12, fontSize: 24, lineHeight: 34, color: color.textPrimary },
  text: { fontSize: 14, lineHeight: 22, textAlign: 'center', color: color.textSecondary },
  picture: { width: 260, height: 300, marginTop: 40, marginBottom: 40, resizeMode: 'contain' },
  done: { width: 180, height: 180, marginTop: 48, resizeMode: 'contain' },
  title: { marginVertical: 12, fontSize: 20, lineHeight: 28, color: color.textPrimary },
  buttonArea: { width: '100%', height: 108, alignItems: 'center', justifyContent: 'center' },
  button: { width: '91%', borderRadius: 22 },
  plain: { color: color.textPrimary },
});
