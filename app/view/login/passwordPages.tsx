import { BasePage } from '@app/components/base';
import { BackKey } from '@app/components/kit/backKey';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

export interface PasswordPageParams {
  /** "about": the page was opened from another one, to which it goes back. */
  scenes?: string;
  ShowButton?: boolean;
}

/** What the two pages of the password reset share. */
export class PasswordPage<P extends PasswordPageParams, S> extends BasePage<'login', P, S> {
  _pop = () => {
    if ((this.props as PasswordPageParams).scenes === 'about') this.router.jumpPop();
    else this.router.jumpToLogin();
  };

  /** Sends a step of the reset. Only an accepted reply is handed on, and what it holds as JSON text. */
  protected send(url: string, body: Record<string, string>, accepted: (data: any) => void) {
    void this.submit({ url, by: 'post', body, work: url, done: accepted, failed: () => {} });
  }

  protected renderFrame(...content: ReactNode[]) {
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: '修改密码',
          leftButton: this.renderLeftButton({ onPress: this._pop }),
        })}
        <ScrollView keyboardShouldPersistTaps="handled">{content}</ScrollView>
        {this.renderLoading()}
        <BackKey onPress={this._pop} />
      </View>
    );
  }
}

/** The parsed text, or nothing when it is no JSON record. */
export function readRecord(text: unknown): Record<string, any> | undefined {
  try {
    const value = JSON.parse(String(text));
    return typeof value === 'object' && value !== null ? value : undefined;
  } catch {
    return undefined;
  }
}

export function WideButton({
  title,
  disabled,
  onPress,
}: {
  title: string;
  disabled?: boolean;
  onPress: () => void;
}) {
  return (
    <TouchableOpacity
      role="button"
      disabled={disabled}
      activeOpacity={0.8}
      style={[
        styles.button,
        { backgroundColor: disabled ? color.colorBgTransparentPrimary2 : color.primary },
      ]}
      onPress={onPress}
    >
      <Text style={styles.buttonText}>{title}</Text>
    </TouchableOpacity>
  );
}

export const noteStyle = { margin: 16, fontSize: 13, lineHeight: 20 } as const;

const styles = StyleSheet.create({
  button: {
    height: 46,
    marginHorizontal: 16,
    marginTop: 8,
    marginBottom: 16,
    borderRadius: 23,
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonText: { fontSize: 16, color: '#ffffff' },
  page: { flex: 1, backgroundColor: color.background },
});
