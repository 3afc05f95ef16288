import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { MainButton } from '@app/components/widgets/MainButton';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { type ToolParams, templateIn } from './tools';

/** In the order of their numbers on the server, which begin with 1. */
const parts = [
  ['exportResult', '统计报表'],
  ['notReportList', '未填写人员名单'],
  ['detailedInfo', '详细数据'],
] as const;

type State = Record<(typeof parts)[number][0], boolean> & { email: string };

/** The data of a template's reports, sent by mail. */
export class ExportPage extends BasePage<'covidManagement', ToolParams, State> {
  state: State = {
    email: globals.userInfo?.e_Mail ?? '',
    exportResult: true,
    notReportList: true,
    detailedInfo: true,
  };

  private type = (email: string) => this.setState({ email });

  private export = () => {
    const { email } = this.state;
    const types = parts.map(([key], at) => (this.state[key] ? at + 1 : '')).join('');
    if (!types) return this.toast('请导出至少一项数据');
    void this.submit({
      url: this.apis.exportData,
      by: 'get',
      body: { email, types, ...templateIn(this.props) },
      mayLackState: true,
      failText: '网络请求失败',
      done: () => {
        this.toast('导出成功');
        this.router.jumpPop();
      },
    });
  };

  render() {
    const { covidMultiSelected, covidMultiUnSelected } = this.Images;
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '导出数据' })}
        <PullScrollView style={{ flex: 1 }}>
          <View style={styles.card}>
            <Text style={styles.heading}>
              请输入接收数据的邮箱
              <Text style={styles.note}>（默认当前登录人的邮箱）</Text>
            </Text>
            <TextInput
              aria-label="邮箱"
              value={this.state.email}
              placeholder="请输入邮箱"
              placeholderTextColor={color.colorPlaceholder}
              keyboardType="email-address"
              autoCapitalize="none"
              returnKeyType="done"
              onChangeText={this.type}
              style={styles.input}
            />
          </View>
          <View style={styles.card}>
            <Text style={styles.heading}>请选择要导出的数据</Text>
            {parts.map(([key, label]) => {
              const isOn = this.state[key];
              return (
                <TouchableOpacity
                  key={key}
                  role="checkbox"
                  aria-checked={isOn}
                  style={styles.part}
                  onPress={() => this.setState({ [key]: !isOn } as any)}
                >
                  <Image
                    source={(isOn ? covidMultiSelected : covidMultiUnSelected).source}
                    style={styles.mark}
                  />
                  <Text style={styles.label}>{label}</Text>
                </TouchableOpacity>
              );
            })}
          </View>
        </PullScrollView>
        <MainButton title="导 出" style={styles.button} onPress={this.export} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.colorBgGray },
  card: { marginTop: 10, paddingHorizontal: 16, paddingVertical: 14, backgroundColor: color.container },
  heading: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: color.textPrimary },
  note: { fontSize: 13, fontWeight: '400', color: color.textSecondary },
  input: { minHeight: 40, marginTop: 6, fontSize: 15, color: color.textPrimary },
  part: { minHeight: 46, flexDirection: 'row', alignItems: 'center', gap: 12 },
  mark: { width: 24, height: 24 },
  label: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
  button: { marginHorizontal: 16, marginVertical: 16 },
});
