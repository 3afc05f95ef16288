import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { web } from '@app/components/kit/web';
import { openServiceWindow } from '@app/components/workbench/customerService';
import { CommonApi } from '@app/services/api/CommonApi';
import { ask } from '@app/services/request/ask';
import { sendingOnce } from '@app/services/request/sendingOnce';
import { appStyles, color } from '@app/services/theme';
import { Fragment } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { approvalTexts } from '../../texts';
import { officeAddress } from '../addresses';
import type { FormWishes } from '../flowBridge';
import { messageRead } from '../messageRead';
import type { FlowDetailParams } from '../params';
import { type BarAction, barActions } from './buttons';
import { BAR_HEIGHT, spaceBelow } from './layout';
import { PhoneChooser, type PhoneEntry } from './PhoneChooser';
import { sendDataToShare } from './share';
import { UrgeMenu } from './UrgeMenu';

type PageAction = 'send' | 'next' | 'collect' | 'hangUp' | 'cancelHangUp';

interface FlowActionBarProps {
  flow: FlowDetailParams;
  wishes: FormWishes;
  isCollected: boolean;
  /** The form is there, and is not deciding already. */
  canSend: boolean;
  /** The user has seen which flow it is. */
  canHangUp: boolean;
  /** What changes the flow or leads on to the next one. */
  actions: Record<PageAction, () => void>;
}

interface State {
  modalVisible: boolean;
  phoneData?: readonly PhoneEntry[];
}

/** What the user can do with the flow on the screen. */
export class FlowActionBar extends BaseComponent<FlowActionBarProps, State> {
  state: State = { modalVisible: false };
  private sendOnce = sendingOnce(this.askAgain);

  private openUrging = () => this.setState({ modalVisible: true });
  private closeUrging = () => this.setState({ modalVisible: false });
  private closePhones = () => this.setState({ phoneData: undefined });

  private get ids() {
    const { data } = this.props.flow;
    return data?.processID ? { resourceId: data.resourceID, processId: data.processID } : undefined;
  }

  private _onFlowUrge(type: 'sms' | 'email' | 'message') {
    this.closeUrging();
    const { ids } = this;
    if (!ids) return this.toast('催办人员信息有误');
    const url = officeAddress(CommonApi.flowUrge);
    this.submit({
      url,
      by: 'get',
      body: { ...ids, type },
      via: this.sendOnce,
      work: type,
      loading: false,
      done: () => this.toast('已发送'),
    });
  }

  private findPhones(url: string, body: Record<string, unknown>, none: string) {
    this.fetch<PhoneEntry[]>({
      url: officeAddress(url),
      kind: 'phones',
      body,
      take: (phones) => (phones?.length ? this.setState({ phoneData: phones }) : this.toast(none)),
    });
  }

  private _onCallEmployee = () => {
    const none = '未查询到审批人电话';
    if (this.ids) this.findPhones(CommonApi.getEmployeeInfo, this.ids, none);
    else this.toast(none);
  };

  private shareWithApprovers = () => {
    const url = officeAddress(CommonApi.getFlowDetailShareUsers);
    const share = async () => {
      const userIds = await ask<string[]>({ url, body: { ...this.ids, type: 'shareTask' } });
      if (!userIds?.length) return;
      await sendDataToShare(this.props.flow, userIds, this.sendOnce);
      // The menu stays: whoever taps twice means one card.
      await messageRead();
    };
    void this.busily(share, { loading: false, work: 'share' });
  };

  private _onContactService = () => {
    const { customers, serviceWindow } = this.props.wishes;
    if (!serviceWindow) {
      const userCodes = customers.map(({ id }) => id).join(',');
      return this.findPhones(CommonApi.getCustomerInfo, { userCodes }, '未查询到客服电话');
    }
    const { user, window } = serviceWindow;
    openServiceWindow({
      qiyuUserInfo: user,
      qiyuCustomInfo: { titleCenter: true },
      qiyuWindowInfo: { ...window, groupId: Number.parseInt(window.groupId, 10) || '' },
    }).catch(() => {});
  };

  private press(action: BarAction) {
    const { actions } = this.props;
    switch (action) {
      case 'read':
        return actions.send();
      case 'cancelCollect':
        return actions.collect();
      case 'urging':
        return this.openUrging();
      case 'contactCustomerService':
        return this._onContactService();
      case 'scanAssets':
        return void this.router.jumpToPage('aIScanCode');
      default:
        return actions[action]();
    }
  }

  private renderButton(action: BarAction, at: number) {
    const { canSend, canHangUp } = this.props;
    const disabled =
      (!canSend && (action === 'send' || action === 'read')) ||
      (!canHangUp && (action === 'hangUp' || action === 'cancelHangUp'));
    return (
      <Fragment key={action}>
        {at > 0 && <View style={styles.divider} />}
        <TouchableOpacity
          role="button"
          disabled={disabled}
          style={[styles.button, disabled && { opacity: 0.4 }]}
          onPress={() => this.press(action)}
        >
          {action === 'urging' && <Image source={this.Images.more_icon.source} style={styles.icon} />}
          <Text style={[styles.label, styles.accent]}>
            {action === 'scanAssets' ? '资产扫码' : approvalTexts()[action]}
          </Text>
        </TouchableOpacity>
      </Fragment>
    );
  }

  render() {
    const { flow, wishes, isCollected } = this.props;
    const actions = barActions(flow, wishes, isCollected);
    const texts = approvalTexts();
    const runningLength = actions.filter((action) => action !== 'scanAssets').length;
    const look = {
      paddingBottom: spaceBelow(),
      borderTopWidth: appStyles.cssSize.minSize,
      borderTopColor: color.colorTabLine,
      backgroundColor: color.container,
    };
    return (
      <View style={[styles.bar, look]}>
        {actions.map((action, at) => this.renderButton(action, at))}
        <UrgeMenu
          visible={this.state.modalVisible}
          width={Math.floor(this.windowWidth / runningLength)}
          onClose={this.closeUrging}
          entries={[
            { title: texts.Share, onPress: this.shareWithApprovers },
            { title: texts.SMS, onPress: () => this._onFlowUrge('sms') },
            { title: texts.Telephone, onPress: this._onCallEmployee },
            { title: texts.Email, onPress: () => this._onFlowUrge('email') },
            { title: texts.SiteMessage, onPress: () => this._onFlowUrge('message') },
          ]}
        />
        <PhoneChooser phones={this.state.phoneData} onClose={this.closePhones} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bar: { minHeight: BAR_HEIGHT, flexDirection: 'row', alignItems: 'center' },
  button: {
    flex: 1,
    minHeight: BAR_HEIGHT - 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  divider: { width: StyleSheet.hairlineWidth, height: 30, backgroundColor: color.colorTabLine },
  icon: { width: 14, height: 14, marginRight: 5 },
  // Two even lines where one is too narrow.
  label: { fontSize: 15, lineHeight: 19, textAlign: 'center', ...web({ textWrap: 'balance' }) },
  accent: { color: color.primary },
});
