import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { MainButton } from '@app/components/widgets/MainButton';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { type FestivalChoice, FestivalPage } from '../FestivalPage';
import { boldTitle } from '../look';
import type { MediaBasicData } from '../records';

interface State extends FestivalChoice {
  email: string;
  /** 0: everything; 1: what is chosen. */
  type: 0 | 1;
  status: -1 | 0 | 1;
}

const kinds = [
  { type: 0, name: '全部导出' },
  { type: 1, name: '筛选导出' },
] as const;

const statuses = [
  { type: -1, name: '全部' },
  { type: 1, name: '已维护' },
  { type: 0, name: '未维护' },
] as const;

interface OneOfProps<T> {
  label: string;
  options: readonly { type: T; name: string }[];
  chosen: T;
  onChoose: (type: T) => void;
}

const OneOf = <T extends number>({ label, options, chosen, onChoose }: OneOfProps<T>) => (
  <View role="radiogroup" aria-label={label} style={styles.options}>
    {options.map(({ type, name }) => (
      <TouchableOpacity
        key={type}
        role="radio"
        aria-checked={type === chosen}
        style={styles.option}
        onPress={() => onChoose(type)}
      >
        <Image
          source={(type === chosen ? Images.today_xuanzhong : Images.today_yuanhuan).source}
          style={styles.mark}
        />
        <Text style={styles.name}>{name}</Text>
      </TouchableOpacity>
    ))}
  </View>
);

/** Has the library sent to a mail address, whole or by festival. */
export class ResourcesExport extends FestivalPage<State> {
  state: State = { email: globals.userInfo?.e_Mail ?? '', type: 0, status: -1, holiday: [] };

  private getExport = () => {
    const { email, type, time, holiday, status } = this.state;
    if (type === 1 && !holiday.length) return this.toast('请选择节日');
    void this.submit({
      url: this.apis.getExportAndSendEmail,
      by: 'post',
      body: { ExpType: type, Email: email, Year: time ? `${time}` : 0, Holidays: holiday, Status: status },
      done: () => {
        this.toast('已导出至邮箱');
        this.router.jumpPop();
      },
    });
  };

  private renderFilter = (choices: MediaBasicData) => (
    <View>
      {this.renderFestivals(choices, '年')}
      {this.renderBlock(
        '状态',
        <OneOf
          label="状态"
          options={statuses}
          chosen={this.state.status}
          onChoose={(status) => this.setState({ status })}
        />,
      )}
    </View>
  );

  render() {
    const { email, type } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '导出', titleStyle: boldTitle })}
        <ScrollView
          style={{ flex: 1 }}
          contentContainerStyle={styles.blocks}
          keyboardShouldPersistTaps="handled"
        >
          <View style={styles.ground}>
            <Text role="heading" style={styles.heading}>
              请输入要接收数据的邮箱
            </Text>
            <TextInput
              aria-label="邮箱"
              placeholder="请输入邮箱"
              placeholderTextColor={color.colorPlaceholder}
              keyboardType="email-address"
              value={email}
              style={styles.email}
              onChangeText={(typed) => this.setState({ email: typed })}
            />
            <OneOf
              label="导出"
              options={kinds}
              chosen={type}
              onChoose={(chosen) => this.setState({ type: chosen })}
            />
          </View>
          {type === 1 && this.choices.render(this.renderFilter, styles.failed)}
        </ScrollView>
        <MainButton isBar title={type ? '导出' : '全部导出'} onPress={this.getExport} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  blocks: { gap: 10, paddingBottom: 10 },
  ground: { padding: 16, paddingBottom: 6, backgroundColor: color.container },
  heading: { fontSize: 15, lineHeight: 24, fontWeight: 'bold', color: color.textPrimary },
  email: {
    minHeight: 40,
    marginVertical: 10,
    paddingHorizontal: 12,
    fontSize: 15,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: color.divider,
    color: color.textPrimary,
  },
  options: { flexDirection: 'row', flexWrap: 'wrap' },
  option: { minWidth: '33%', minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 6 },
  mark: { width: 18, height: 18, resizeMode: 'contain' },
  name: { marginRight: 12, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  failed: { paddingVertical: 40 },
});
