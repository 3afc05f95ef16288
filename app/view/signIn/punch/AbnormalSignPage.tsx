import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { Image } from '@app/components/kit/Image';
import { eventBus } from '@app/services/events';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { mapType } from '../place';
import { problemOf, type QuickPunchReply } from '../quickPunch';
import { type PunchReason, SendableReason } from '../ReasonForm';
import { PunchMap } from './PunchMap';

interface AbnormalSignParams {
  /** Of the punch that was refused. */
  data: { address: string; latitude: number; longitude: number };
}

/** A punch outside the places for it, with its reason. */
export class AbnormalSignPage extends BasePage<'signIn', AbnormalSignParams, PunchReason> {
  state: PunchReason = { reason: '公出', text: '' };
  private draft = draftOf<Kept<PunchReason>>('abnormalPunch');

  private explain = () =>
    this.renderDialog({
      title: this.strings.Sign.abnormalExplain,
      content: this.strings.Sign.alertMessage,
      confirm: this.strings.Sign.sure,
      confirmFun: () => {},
    });

  private send = () => {
    const { address, latitude, longitude } = this.props.data;
    const { reason, text } = this.state;
    return this.submit<QuickPunchReply>({
      url: this.apis.getGreatCircleDistance,
      by: 'post',
      body: {
        Address: address,
        Lat: latitude,
        Lng: longitude,
        IsUnusual: true,
        UnusualType: reason,
        UnusualDesc: text,
        MapType: mapType(),
      },
      mayLackState: true,
      failText: '请求失败，请稍后重试',
      accepted: (reply) => {
        const { myAttendance: title, sure: confirm } = this.strings.Sign;
        const content = problemOf(reply);
        if (!content) {
          void this.draft.drop();
          eventBus.emit('punched');
        }
        if (this.life.isOver) this.toast(content ?? '打卡成功');
        else if (!content) this.router.replace('myAttendance', { title, moduleName: 'signIn' });
        // The reason stays for another try.
        else this.renderDialog({ content, confirm, confirmFun: () => {} });
      },
    });
  };

  render() {
    return (
      <View style={[styles.page, styles.ground]}>
        {this.renderNavBar({ title: this.strings.Sign.abnormalSign })}
        <ScrollView style={styles.page} keyboardShouldPersistTaps="handled">
          <PunchMap center={this.props.data} />
          <View style={styles.form}>
            <TouchableOpacity role="button" style={styles.why} onPress={this.explain}>
              <Text style={styles.link}>{this.strings.Sign.abnormalReason}</Text>
              <Image source={this.Images.ic_alert.source} style={styles.icon} />
            </TouchableOpacity>
            <SendableReason
              {...this.state}
              onChange={(entered) => this.setState(entered)}
              onSend={this.send}
            />
          </View>
        </ScrollView>
        <KeptEntries
          draft={this.draft}
          entries={this.state}
          onRestore={(kept) => this.setState(kept)}
          isSending={() => this.life.isBusy}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  form: { padding: 16 },
  why: { height: 40, marginBottom: 8, flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { width: 16, height: 16 },
  ground: { backgroundColor: color.container },
  link: { fontSize: 15, color: color.primary },
});
