import { config } from '@app/services/config';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, type TextInput } from 'react-native';
import { AccountDomain } from './AccountDomain';
import { FieldGroup, FieldRow } from './FieldRow';
import { noteStyle, PasswordPage, type PasswordPageParams, readRecord, WideButton } from './passwordPages';

const { inputAccount, phone: inputPhone } = config.Login;

/** Phones whose narrow letters leave no room for the usual hint. */
const accountHint = () => {
  const name = host.AppDeviceInfo.DeviceName;
  return /Redmi|xiaomi/.test(name) || name === 'QCOM-BTD' ? '请输入域号码' : inputAccount;
};

/** First step of a password reset: account and phone number belong together. */
export class ChangePassword extends PasswordPage<PasswordPageParams, { account: string; phone: string }> {
  state = { account: '', phone: '' };
  private phoneField = createRef<TextInput>();

  verifyAccount = () => {
    host.Keyboard.dismiss();
    const { account, phone } = this.state;
    if (!account) return this.toast(inputAccount);
    if (!phone) return this.toast(inputPhone);
    const query = `userName=${encodeURIComponent(account)}&mpf=${encodeURIComponent(phone)}`;
    this.send(`${this.apis.accountValid}?${query}`, { userName: account, mpf: phone }, (data) => {
      const result = readRecord(data?.jsonResult);
      if (!result) return;
      if (result.error) return this.toast('请确认账号及手机号是否正确', 2);
      this.router.jumpToPage('validPassword', {
        session: data.session,
        jsonResult: result.other,
        scenes: 'about',
      });
    });
  };

  render() {
    const { account, phone } = this.state;
    return this.renderFrame(
      <FieldGroup key="fields">
        <FieldRow
          label="账号"
          value={account}
          placeholder={accountHint()}
          autoComplete="username"
          returnKeyType="next"
          blurOnSubmit={false}
          onChangeText={(text) => this.setState({ account: text })}
          onSubmitEditing={() => this.phoneField.current?.focus()}
        >
          <AccountDomain />
        </FieldRow>
        <FieldRow
          ref={this.phoneField}
          label="手机号后四位"
          value={phone}
          placeholder={inputPhone}
          keyboardType="numeric"
          maxLength={4}
          returnKeyType="done"
          onChangeText={(text) => this.setState({ phone: text })}
        />
      </FieldGroup>,
      <Text key="note" style={[noteStyle, styles.faint]}>
        注：请使用通讯录号码
      </Text>,
      <WideButton key="next" title="验证" onPress={this.verifyAccount} />,
    );
  }
}

const styles = StyleSheet.create({
  faint: { color: color.textLevel },
});
