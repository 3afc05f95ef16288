import { config } from '@app/services/config';
import { offerPassword, readLoginInfo } from '@app/services/session/records';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, type TextInput, TouchableOpacity } from 'react-native';
import { AccountDomain } from './AccountDomain';
import { FieldGroup, FieldRow } from './FieldRow';
import { noteStyle, PasswordPage, type PasswordPageParams, readRecord, WideButton } from './passwordPages';
import { isStrongPassword } from './passwordRule';

const { validationVcode, password: inputPassword, validationPassword } = config.Login;
const SECONDS = 60;

interface ValidPasswordParams extends PasswordPageParams {
  /** Of this reset; the server gives it to whoever passed the account check. */
  session: string;
  jsonResult?: { samAccountName?: string; mobile?: string };
}

interface ValidPasswordState {
  session: string;
  jsonResult: NonNullable<ValidPasswordParams['jsonResult']>;
  count: number;
  interval_show: boolean;
  /** A code was sent. */
  confirm_show: boolean;
  code: string;
  newPassword: string;
  password: string;
}

/** Second step: the code of the SMS authorises a new password. */
export class ValidPassword extends PasswordPage<ValidPasswordParams, ValidPasswordState> {
  state: ValidPasswordState = {
    session: this.props.session,
    jsonResult: this.props.jsonResult ?? {},
    count: SECONDS,
    interval_show: false,
    confirm_show: false,
    code: '',
    newPassword: '',
    password: '',
  };
  private countdown?: ReturnType<typeof setInterval>;
  private newField = createRef<TextInput>();
  private repeatField = createRef<TextInput>();

  componentWillUnmount() {
    clearInterval(this.countdown);
  }

  sendMobileVcode = () => {
    const { session } = this.state;
    const url = `${this.apis.sendMobileVcode}?session=${encodeURIComponent(session)}`;
    this.send(url, { session }, (data) => {
      const result = readRecord(data);
      if (!result) return;
      if (result.error) return this.toast(result.error, 2);
      this.setState({ confirm_show: true });
      this.startCountdown();
    });
  };

  private startCountdown() {
    clearInterval(this.countdown);
    this.setState({ interval_show: true, count: SECONDS });
    this.countdown = setInterval(() => {
      const { count } = this.state;
      if (count > 0) return this.setState({ count: count - 1 });
      clearInterval(this.countdown);
      this.setState({ interval_show: false, count: SECONDS });
    }, 1000);
  }

  private problem() {
    const { code, newPassword, password } = this.state;
    if (!code) return validationVcode;
    if (!newPassword) return inputPassword;
    if (!password) return validationPassword;
    if (newPassword !== password) return '两次密码不一致';
    return isStrongPassword(newPassword) ? undefined : '密码不符合要求';
  }

  saveNewPwd = () => {
    const problem = this.problem();
    if (problem) return this.toast(problem, 2);
    const { session, code, newPassword, password } = this.state;
    const body = { session, vCode: code, nPwd: newPassword, nPwdOk: password };
    this.send(this.apis.saveNewPwd, body, (data) => {
      const result = readRecord(data);
      if (!result) return;
      if (result.error) return this.toast(result.error, 2);
      this.toast('修改成功', 2);
      void this.forgetOldPassword().then(() => this.router.jumpToLogin());
    });
  };

  /** The sign-in screen must not offer a password that is refused from now on. */
  private async forgetOldPassword() {
    const remembered = await readLoginInfo();
    if (remembered?.userName === this.state.jsonResult.samAccountName?.toLowerCase())
      await offerPassword(false);
  }

  private renderCodeButton() {
    const { count, interval_show } = this.state;
    const background = interval_show ? color.signInBg2 : color.primary;
    return (
      <TouchableOpacity
        role="button"
        disabled={interval_show}
        style={[styles.codeButton, { backgroundColor: background }]}
        onPress={this.sendMobileVcode}
      >
        <Text style={{ fontSize: 13, color: interval_show ? color.primary : '#ffffff' }}>
          {interval_show ? `${count}s` : '获取验证码'}
        </Text>
      </TouchableOpacity>
    );
  }

  render() {
    const { jsonResult, confirm_show, code, newPassword, password } = this.state;
    const secret = { secureTextEntry: true, autoComplete: 'password-new' } as const;
    return this.renderFrame(
      <FieldGroup key="account">
        <FieldRow label="账号" text={jsonResult.samAccountName ?? ''}>
          <AccountDomain />
        </FieldRow>
        <FieldRow label="手机号码" text={jsonResult.mobile ?? ''}>
          {this.renderCodeButton()}
        </FieldRow>
      </FieldGroup>,
      <FieldGroup key="fields">
        <FieldRow
          label="验证码 "
          value={code}
          placeholder={validationVcode}
          keyboardType="numeric"
          autoComplete="sms-otp"
          returnKeyType="next"
          blurOnSubmit={false}
          onChangeText={(text) => this.setState({ code: text })}
          onSubmitEditing={() => this.newField.current?.focus()}
        />
        <FieldRow
          {...secret}
          ref={this.newField}
          label="新密码 "
          value={newPassword}
          placeholder={inputPassword}
          returnKeyType="next"
          blurOnSubmit={false}
          onChangeText={(text) => this.setState({ newPassword: text })}
          onSubmitEditing={() => this.repeatField.current?.focus()}
        />
        <FieldRow
          {...secret}
          ref={this.repeatField}
          label="确认密码"
          value={password}
          placeholder={validationPassword}
          returnKeyType="done"
          onChangeText={(text) => this.setState({ password: text })}
        />
      </FieldGroup>,
      <Text key="rule" style={[noteStyle, styles.faint]}>
        注意：密码规则必须是12位字符，字符包含大小写英文、数字和特殊字符，
        密码中不能包含：全部或部分用户名、admin、pass和password、连续字符如：1234567等。
      </Text>,
      <WideButton key="save" title="确认" disabled={!confirm_show} onPress={this.saveNewPwd} />,
    );
  }
}

const styles = StyleSheet.create({
  codeButton: { width: 90, height: 31, borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
  faint: { color: color.textLevel },
});
