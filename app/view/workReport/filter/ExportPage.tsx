import { MainButton } from '@app/components/widgets/MainButton';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { generalTools } from '@app/services/tools/generalTools';
import { ScrollView, StyleSheet, TextInput, View } from 'react-native';
import { type Choice, ChoicePage } from './ChoicePage';
import { chipLists } from './chips';
import { isTooLong, lastMonth } from './period';

interface State extends Choice {
  email: string;
}

/** Has reports sent to a mail address. */
export class ExportPage extends ChoicePage<{}, State> {
  protected pageScene = 'exportDataPage' as const;
  protected chips = 'export' as const;
  state: State = {
    ...lastMonth(),
    email: globals.userInfo?.e_Mail ?? '',
    send: [],
    receive: [],
    recent: {},
  };

  private get problem() {
    const { email } = this.state;
    if (!email.trim()) return '请输入邮箱地址';
    if (!generalTools.Vailidate.checkEmail(email)) return '请输入正确的邮箱地址';
    return isTooLong(this.state) ? '最多可选择180天' : undefined;
  }

  private _export = () => {
    const { email, start, end, send, receive } = this.state;
    if (this.problem) return this.toast(this.problem);
    void this.submit({
      url: this.apis.exportWorkReport,
      by: 'post',
      body: {
        email,
        start,
        end: `${end} 23:59`,
        template: chipLists()
          .export.filter(({ type }) => type)
          .map(({ name }) => name),
        send: send.map(({ name }) => name),
        receive: receive.map(({ name }) => name),
      },
      done: () => {
        this.toast('已导出至邮箱');
        this.router.jumpPop();
      },
    });
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '导出数据' })}
        <ScrollView
          style={{ flex: 1 }}
          contentContainerStyle={styles.blocks}
          keyboardShouldPersistTaps="handled"
        >
          {this.renderPeriod('请选择要导出数据的日期')}
          <View style={styles.ground}>
            {this.heading('请输入要接收数据的邮箱')}
            <TextInput
              placeholder="请输入邮箱"
              placeholderTextColor={color.colorPlaceholder}
              keyboardType="email-address"
              value={this.state.email}
              style={styles.email}
              onChangeText={(email) => this.setState({ email })}
            />
          </View>
          {this.renderChips()}
          {this.renderPersons('send')}
          {this.renderPersons('receive')}
        </ScrollView>
        <MainButton isBar title="导出" onPress={this._export} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  blocks: { gap: 10, paddingBottom: 16 },
  email: {
    height: 40,
    margin: 16,
    marginTop: 10,
    paddingHorizontal: 12,
    fontSize: 15,
    borderWidth: 1,
    borderRadius: 4,
    color: color.textPrimary,
    borderColor: color.divider,
  },
  ground: { backgroundColor: color.container },
});
