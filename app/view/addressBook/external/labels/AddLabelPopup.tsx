import { PopupPage } from '@app/components/kit/PopupPage';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { Component, createRef } from 'react';
import { Dimensions, StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';

/** Asks for the name of a new label; `show()` opens it. */
export class AddLabelPopup extends Component<{ callBack: (name: string) => void }, { name: string }> {
  state = { name: '' };
  private popup = createRef<PopupPage>();

  show = () => this.popup.current?.show();

  private close = () => {
    host.Keyboard.dismiss();
    this.popup.current?.dismiss();
  };
  private confirm = () => {
    this.close();
    this.props.callBack(this.state.name);
  };
  private clear = () => this.setState({ name: '' });

  render() {
    return (
      <PopupPage
        ref={this.popup}
        animateType="center"
        width={Dimensions.get('window').width - 100}
        height={150}
        dismissCallBack={this.clear}
      >
        <View style={styles.content}>
          <TextInput
            autoFocus
            placeholder="请输入标签名称"
            placeholderTextColor={color.colorPlaceholder}
            maxLength={10}
            returnKeyType="done"
            value={this.state.name}
            onChangeText={(name) => this.setState({ name })}
            onSubmitEditing={() => host.Keyboard.dismiss()}
            style={styles.input}
          />
        </View>
        <View style={styles.buttons}>
          <TouchableOpacity role="button" style={styles.button} onPress={this.close}>
            <Text style={styles.buttonText}>取消</Text>
          </TouchableOpacity>
          <TouchableOpacity role="button" style={styles.button} onPress={this.confirm}>
            <Text style={styles.link}>确定</Text>
          </TouchableOpacity>
        </View>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  content: { flex: 1, paddingHorizontal: 20, alignItems: 'center', justifyContent: 'center' },
  input: {
    width: '100%',
    height: 40,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 4,
    fontSize: 15,
    color: color.textPrimary,
    borderColor: color.divider,
  },
  buttons: { height: 50, flexDirection: 'row', borderTopWidth: 1, borderColor: color.divider },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 16, color: color.textSecondary },
  link: { fontSize: 16, color: color.primary },
});
