import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { keepsFocus } from '@app/components/kit/web';
import { config } from '@app/services/config';
import { appStyles, color } from '@app/services/theme';
import { useAppState } from '@app/store';
import { useRef } from 'react';
import {
  ActivityIndicator,
  Pressable,
  StyleSheet,
  Text,
  TextInput,
  TouchableOpacity,
  View,
} from 'react-native';
import { AccountDomain } from './AccountDomain';

interface LoginFormProps {
  username: string;
  password: string;
  isRecalled: boolean;
  remembered: boolean;
  busy: boolean;
  onChangeName: (text: string) => void;
  onChangePswd: (text: string, entry: InputEvent) => void;
  onEnter: (field: 'account' | 'password') => void;
  onRemember: (remembered: boolean) => void;
  onShowPwd: () => void;
  onLogin: () => void;
  onChangePassword: () => void;
  onShowProblems: () => void;
}

/** The types only know the name that Android has for it. */
const presentPassword = { autoComplete: 'current-password' } as unknown as { autoComplete: 'password' };

export function LoginForm(props: LoginFormProps) {
  const { username, password, isRecalled, remembered, busy } = props;
  const masked = useAppState((state) => state.showpwd.isShow) || isRecalled;
  const passwordField = useRef<TextInput>(null);
  const { inputAccount, inputPassword, rememberPassword, login } = config.Login;
  return (
    <View style={styles.form}>
      <View style={styles.card}>
        <View style={styles.row}>
          <TextInput
            nativeID="account"
            accessibilityLabel="域账号"
            value={username}
            placeholder={inputAccount}
            placeholderTextColor={color.colorPlaceholder}
            autoCapitalize="none"
            autoCorrect={false}
            autoComplete="username"
            returnKeyType="next"
            blurOnSubmit={false}
            style={styles.field}
            onChangeText={props.onChangeName}
            onFocus={() => props.onEnter('account')}
            onSubmitEditing={() => passwordField.current?.focus()}
          />
          <AccountDomain />
        </View>
        <View style={[styles.row, styles.topLine]}>
          <TextInput
            ref={passwordField}
            nativeID="password"
            accessibilityLabel="密码"
            value={password}
            placeholder={inputPassword}
            placeholderTextColor={color.colorPlaceholder}
            secureTextEntry={masked}
            autoCapitalize="none"
            autoCorrect={false}
            {...presentPassword}
            returnKeyType="done"
            style={styles.field}
            onChange={({ nativeEvent }) =>
              props.onChangePswd(nativeEvent.text, nativeEvent as unknown as InputEvent)
            }
            onFocus={() => props.onEnter('password')}
          />
          <Pressable
            accessibilityLabel="按住显示密码"
            {...keepsFocus}
            style={styles.eye}
            onPressIn={props.onShowPwd}
            onPressOut={props.onShowPwd}
          >
            <Image {...(masked ? Images.hidePwd : Images.showPwd)} style={styles.icon} />
          </Pressable>
        </View>
      </View>

      <TouchableOpacity
        role="checkbox"
        aria-checked={remembered}
        activeOpacity={0.6}
        style={styles.remember}
        onPress={() => props.onRemember(!remembered)}
      >
        <Image
          {...(remembered ? Images.ballot_rectangle3 : Images.ballot_rectangle3Copy)}
          style={styles.box}
        />
        <Text style={styles.linkText}>{rememberPassword}</Text>
      </TouchableOpacity>

      <TouchableOpacity
        role="button"
        aria-busy={busy}
        activeOpacity={0.8}
        style={[styles.button, { opacity: busy ? 0.7 : 1 }]}
        onPress={props.onLogin}
      >
        {busy && <ActivityIndicator size="small" color="#ffffff" />}
        <Text style={styles.buttonText}>{login}</Text>
      </TouchableOpacity>

      <View style={styles.links}>
        <TouchableOpacity role="button" style={styles.link} onPress={props.onChangePassword}>
          <Text style={styles.linkText}>修改密码</Text>
        </TouchableOpacity>
        <View style={styles.linkLine} />
        <TouchableOpacity role="button" style={styles.link} onPress={props.onShowProblems}>
          <Text style={styles.linkText}>遇到问题</Text>
        </TouchableOpacity>
      </View>
      <View style={styles.ground} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { flexGrow: 1, flexBasis: 290, paddingHorizontal: 16, paddingTop: 16 },
  card: {
    height: 110,
    paddingHorizontal: 16,
    borderRadius: 12,
    shadowColor: '#1f3f77',
    shadowOpacity: 0.1,
    shadowRadius: 16,
    shadowOffset: { width: 0, height: 4 },
    backgroundColor: color.container,
  },
  row: { height: 55, flexDirection: 'row', alignItems: 'center', gap: 8 },
  field: { flex: 1, minWidth: 76, height: 54, fontSize: 16, color: color.textPrimary },
  eye: { width: 44, height: 54, marginRight: -12, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 22, height: 22 },
  remember: {
    alignSelf: 'flex-start',
    height: 44,
    marginTop: 6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
  },
  box: { width: 18, height: 18 },
  button: {
    height: 50,
    marginTop: 12,
    borderRadius: 25,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    backgroundColor: color.primary,
  },
  buttonText: { fontSize: 17, fontWeight: '500', letterSpacing: 4, color: '#ffffff' },
  links: { marginTop: 'auto', flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  // Gives way where the window is low.
  ground: { height: 100, flexShrink: 1 },
  link: { height: 44, paddingHorizontal: 20, justifyContent: 'center' },
  linkLine: { width: 1, height: 14, backgroundColor: color.divider },
  linkText: { fontSize: 14, color: color.textFive },
  topLine: { borderTopWidth: appStyles.cssSize.minSize, borderTopColor: color.divider },
});
