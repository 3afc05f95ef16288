import type { FetchOptions } from '@app/components/base/life';
import { useBasicApi } from '@app/components/base/useBasicApi';
import { DividerLine, PickerField } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { memo, useEffect } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { RangeRow, SelectValueRow, TravelTextRow } from '../parts/rows';
import type { CityRequest } from '../parts/TravelCityPopup';
import type { GradeSection, TravellerCandidate, TravellerChoice } from '../pick/records';
import { dayProblem } from './checks';
import { gradeSections } from './grades';
import type { InternalTraveller } from './people';
import { transportQuestion, withTools, withTransport } from './transport';
import { choiceOf, cityName, type EditedTrip, type TrafficTool } from './trips';

/** What the editors ask of their form. It is the same at each drawing. */
export interface TripForm {
  changeTrip: (key: string, change: (trip: EditedTrip) => EditedTrip) => void;
  deleteItem: (key: string) => void;
  onSelectCityRange: (request: CityRequest) => void;
  load: <T>(question: FetchOptions<T>) => void;
  /** An answer of this kind is no longer wanted. */
  forget: (kind: string) => void;
  /** Asks for what every trip needs, should it not have come. */
  initAgain: () => void;
}

interface TripItemEditorProps {
  form: TripForm;
  trip: EditedTrip;
  /** From 1. */
  number: number;
  /** Who takes part in the application. */
  people: readonly InternalTraveller[];
  /** First and last day of the application. */
  start: string;
  end: string;
  /** Booked on the travel platform. */
  isXieCheng: boolean;
  isForeign?: boolean;
  isOverseas?: boolean;
}

/** One trip of an application. */
export const TripItemEditor = memo(function TripItemEditor(props: TripItemEditorProps) {
  const { form, trip, number, people, start, end, isXieCheng, isForeign, isOverseas } = props;
  const { key, item, isShow, trafficToolsData } = trip;
  const { apis, router, toast, Images, renderDialog } = useBasicApi('travelApplication');

  const question = transportQuestion(item);
  // The same people in another order may take the same.
  const asked = question && JSON.stringify({ ...question, usersID: question.usersID.toSorted() });
  const isMissingTools = !!asked && asked !== trip.toolsFor;
  const kind = `${key} tools`;
  const loadTools = () => {
    const failed = () => toast(`行程${number}交通工具获取出现问题`);
    form.load<TrafficTool[]>({
      url: isOverseas ? apis.urlGetTrafficToolsForOverseas : apis.urlGetTrafficTools,
      by: 'post',
      body: question,
      kind,
      loading: true,
      take: (tools = []) => {
        form.changeTrip(key, (current) => withTools(current, tools, asked!));
        if (!tools.length) failed();
      },
      failed,
    });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: other travellers or cities are another question
  useEffect(() => {
    if (isMissingTools) loadTools();
    // What was asked for in between is not what the trip has now.
    else form.forget(kind);
  }, [asked]);

  const change = (fields: Partial<EditedTrip['item']>, more?: Partial<EditedTrip>) =>
    form.changeTrip(key, (current) => ({ ...current, ...more, item: { ...current.item, ...fields } }));

  const chooseDay = () => {
    if (number === 1) return toast(start || end ? '请修改开始时间' : '请选择开始时间');
    if (!start && !end) return toast('请先选择开始时间与结束时间');
    router.jumpToPage('calendar', {
      startDate: item.startTime ? item.startTime.split('-') : undefined,
      onSelectedDate: ({ startDate }: { startDate: number[] }) => {
        const startTime = startDate.join('-');
        const problem = dayProblem(startTime, [start, end]);
        if (!problem) return change({ startTime });
        renderDialog({ title: '温馨提示', content: problem, confirm: '确定', confirmFun: () => {} });
      },
    });
  };

  const openTravellers = (internal: TravellerCandidate[] | GradeSection[]) => {
    // What is chosen there is kept for this very trip: so must the trip be, even if nothing was entered yet.
    form.changeTrip(key, (current) => current);
    router.jumpToPage('selectTravelStaff', {
      isXieCheng,
      isForeign: isXieCheng ? !!isForeign : undefined,
      overseas: isOverseas,
      index: number - 1,
      tripKey: key,
      data: { internal },
      theLastData: choiceOf(trip),
      callback: (choice: TravellerChoice) =>
        change({ employees: choice.internal, peerPeoples: choice.external }, { isForeign: choice.isForeign }),
    });
  };

  const chooseTravellers = () => {
    host.Keyboard.dismiss();
    if (!people.length) return toast('请添加至少一个内部出行人员以供选择');
    if (!globals.businessTripInfo) {
      form.initAgain();
      return toast('请等待数据加载完毕');
    }
    if (!isXieCheng) return openTravellers([...people]);
    form.load<Record<string, number>>({
      url: apis.urlForCheckRank,
      by: 'post',
      body: people.map(({ code }) => code),
      loading: '格式化数据中···',
      take: (grades = {}) => openTravellers(gradeSections(grades, people)),
      failed: () => toast('获取职级错误'),
    });
  };

  const chooseCity = (side: CityRequest['side']) =>
    form.onSelectCityRange({
      tripKey: key,
      side,
      other: side === 'startCity' ? item.endCity : item.startCity,
    });

  const renderTransport = () => {
    const { transportation, shippingSpace } = item;
    const row = {
      title: '交通工具',
      placeholder: '请选择交通工具',
      value: [transportation.name, shippingSpace.name].filter(Boolean).join(','),
    };
    if (isMissingTools || !trafficToolsData.length) {
      const explain = () => toast('请选择出行人员以及设置城市区间后方有交通工具供您选择！');
      return <TravelTextRow {...row} touchFun={isMissingTools ? loadTools : explain} />;
    }
    const options = (entries: readonly { name: string }[] = []) =>
      entries.map(({ name }) => ({ label: name, value: name }));
    return (
      <PickerField
        title="请选择交通工具"
        data={trafficToolsData.map(({ name, berths }) => ({
          label: name,
          value: name,
          children: options(berths),
        }))}
        cols={2}
        value={[transportation.name, shippingSpace.name]}
        onOk={(chosen) => form.changeTrip(key, (current) => withTransport(current, chosen))}
      >
        <SelectValueRow {...row} />
      </PickerField>
    );
  };

  const renderRows = () => (
    <>
      <DividerLine />
      <TravelTextRow
        title="出发时间"
        value={item.startTime}
        placeholder={number === 1 ? '请设置开始时间' : '请选择出发时间'}
        touchFun={chooseDay}
      />
      <TravelTextRow
        title="出行人员"
        value={[...item.employees, ...item.peerPeoples].map(({ name }) => name).join(',')}
        placeholder="请选择出行人员"
        touchFun={chooseTravellers}
      />
      <RangeRow
        image={Images.ic_location.source}
        leftValue={cityName(item.startCity)}
        rightValue={cityName(item.endCity)}
        placeholderLeft="出发城市"
        placeholderRight="到达城市"
        leftTouchFun={() => chooseCity('startCity')}
        rightTouchFun={() => chooseCity('endCity')}
      />
      {renderTransport()}
    </>
  );

  return (
    <View id={key} style={styles.block}>
      <View style={styles.bar}>
        <TouchableOpacity
          role="button"
          aria-expanded={isShow}
          style={styles.title}
          onPress={() => form.changeTrip(key, (current) => ({ ...current, isShow: !current.isShow }))}
        >
          <Image
            source={(isShow ? Images.Rule_trip_showTag : Images.Rule_trip_hideTag).source}
            style={styles.icon}
          />
          <Text style={styles.text}>{`行程 ${number}`}</Text>
        </TouchableOpacity>
        {number > 1 && (
          <TouchableOpacity role="button" style={styles.delete} onPress={() => form.deleteItem(key)}>
            <Text style={styles.deleteText}>删除</Text>
          </TouchableOpacity>
        )}
      </View>
      {isShow && renderRows()}
    </View>
  );
});

const styles = StyleSheet.create({
  block: { marginTop: 10, backgroundColor: color.container },
  bar: { flexDirection: 'row' },
  title: {
    flex: 1,
    minHeight: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
  },
  icon: { width: 14, height: 14 },
  text: { fontSize: 15, fontWeight: '500', color: color.textPrimary },
  delete: { minHeight: 44, paddingHorizontal: 16, justifyContent: 'center' },
  deleteText: { fontSize: 14, color: color.colorAlertButton },
});
