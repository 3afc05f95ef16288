import {
  DatePickerField,
  DividerLine,
  ImageTextButton,
  PickerField,
  SwitchRow,
} from '@app/components/formRow';
import { EmptyDataView, LoadMoreFooter } from '@app/components/lists';
import { BadgeTabBar, NoticePopup } from '@app/components/noticePopup';
import { TextInputRow } from '@app/components/widgets/TextInputRow';
import { appStyles } from '@app/services/theme';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { DemoPage } from './parts';

const COUNTS = [0, 99, 100, 250];
const powers = [['只读', '可编辑'].map((label) => ({ label, value: label }))];

export function FormDemo() {
  const [on, setOn] = useState(true);
  const [frozen, setFrozen] = useState(0);
  const [tab, setTab] = useState(0);
  const [taps, setTaps] = useState('');
  const [notice, setNotice] = useState(false);
  const [power, setPower] = useState<Array<string | number>>(['只读']);
  const [day, setDay] = useState(new Date(2026, 2, 5));
  const row = (title: string, value: string) => (
    <View
      style={{
        flexDirection: 'row',
        height: 48,
        alignItems: 'center',
        paddingHorizontal: 16,
        backgroundColor: appStyles.color.container,
      }}
    >
      <Text style={{ flex: 1, color: appStyles.color.textPrimary }}>{title}</Text>
      <Text style={{ color: appStyles.color.textSecondary }}>{value}</Text>
    </View>
  );
  return (
    <DemoPage title="表单">
      <BadgeTabBar
        searchShow
        tabs={['待办', '传阅', '已办', '挂起'].map((title, at) => ({
          title,
          selected: at === tab,
          dataCount: COUNTS[at],
        }))}
        tabOnChange={(index) => {
          setTab(index);
          setTaps((text) => text + index);
        }}
      />
      <Text testID="taps">{taps}</Text>
      <View>
        <SwitchRow title="消息免打扰" checked={on} onCallBack={setOn} />
        <DividerLine style={{ marginLeft: 16 }} />
        <SwitchRow title={`不接受改变 ${frozen}`} checked={false} onCallBack={() => setFrozen(frozen + 1)} />
        <DividerLine />
        <PickerField
          title="默认查看权限"
          cols={1}
          cascade={false}
          data={powers}
          value={power}
          onOk={setPower}
        >
          {row('默认查看权限', power.join())}
        </PickerField>
        <DividerLine />
        <DatePickerField mode="date" value={day} onOk={setDay}>
          <TextInputRow
            text="验房日期"
            defaultValue={day.toLocaleDateString('zh-CN')}
            propsChangePageRefresh
            isShowSelectBtn
          />
        </DatePickerField>
      </View>
      <ImageTextButton text="签到" handler={() => setNotice(true)} />
      <LoadMoreFooter onPress={() => setTaps('more')} />
      <LoadMoreFooter isLoading />
      <LoadMoreFooter isLoading isAllLoaded />
      <EmptyDataView />
      <NoticePopup isShow={notice} title="签到成功，请入座" selectModalClose={() => setNotice(false)} />
    </DemoPage>
  );
}
