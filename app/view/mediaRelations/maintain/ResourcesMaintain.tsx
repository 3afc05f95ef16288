import { MainButton } from '@app/components/widgets/MainButton';
import { eventBus } from '@app/services/events';
import { ask } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type FestivalChoice, FestivalPage } from '../FestivalPage';
import { boldTitle } from '../look';
import { type MediaBasicData, namesOf } from '../records';
import { TickBoxes } from '../TickBoxes';
import type { MaintainHistoryRecord } from './MaintainRecords';

interface State extends FestivalChoice {
  superWorks: string[];
  positionLevels: string[];
}

interface BatchMaintainRequest {
  MaintainYear: string;
  Holidays: readonly string[];
  SuperWorks: readonly string[];
  PositionLevels: readonly string[];
  ValidStatus: 0 | 1;
}

/** The history joins the names. */
const isMadeOf = (sent: BatchMaintainRequest, made: MaintainHistoryRecord) =>
  `${made.maintainYear}` === sent.MaintainYear &&
  !!made.validStatus === !!sent.ValidStatus &&
  sent.Holidays.every((name) => made.holiday?.includes(name)) &&
  sent.SuperWorks.every((name) => made.superWork?.includes(name)) &&
  sent.PositionLevels.every((name) => made.positionLevel?.includes(name));

/** Marks all contacts of some fields and levels as greeted at a festival, or as not. */
export class ResourcesMaintain extends FestivalPage<State> {
  state: State = { holiday: [], superWorks: [], positionLevels: [] };
  private delivery = new Delivery(async (sent, mayBeIt) => {
    const body = { pageIndex: 0, pageSize: 10 };
    const records = await ask<MaintainHistoryRecord[]>({ url: this.apis.getMaintainHistoryInfo, body });
    return records?.find((record) => mayBeIt(record) && isMadeOf(sent, record));
  });

  private maintenanceClick = (ValidStatus: 0 | 1) => {
    const { time, holiday, superWorks, positionLevels } = this.state;
    if (!holiday.length) return this.toast('请选择要维护的节日');
    if (!superWorks.length) return this.toast('请选择主管工作');
    if (!positionLevels.length) return this.toast('请选择职级');
    void this.submit({
      url: this.apis.batchMaintain,
      by: 'post',
      body: {
        MaintainYear: `${time}`,
        Holidays: holiday,
        SuperWorks: superWorks,
        PositionLevels: positionLevels,
        ValidStatus,
      } satisfies BatchMaintainRequest,
      via: (question) => this.delivery.send(question),
      accepted: () => eventBus.emit('refreshingMediaList'),
      done: () => this.router.jumpPop(),
    });
  };

  private renderChoices = (choices: MediaBasicData) => (
    <>
      <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.blocks}>
        {this.renderFestivals(choices, ' 年')}
        {this.renderBlock(
          '主管工作',
          <TickBoxes
            label="主管工作"
            names={namesOf(choices.competent)}
            chosen={this.state.superWorks}
            inALine={2}
            onChange={(superWorks) => this.setState({ superWorks })}
          />,
        )}
        {this.renderBlock(
          '职级',
          <TickBoxes
            label="职级"
            names={namesOf(choices.rank)}
            chosen={this.state.positionLevels}
            inALine={1}
            onChange={(positionLevels) => this.setState({ positionLevels })}
          />,
        )}
      </ScrollView>
      <View style={styles.buttons}>
        <MainButton
          isFramed
          title="标记为未维护"
          style={styles.button}
          onPress={() => this.maintenanceClick(0)}
        />
        <MainButton title="标记为已维护" style={styles.button} onPress={() => this.maintenanceClick(1)} />
      </View>
    </>
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '维护',
          titleStyle: boldTitle,
          rightButton: this.renderRightButton({
            title: '维护记录',
            onPress: () => this.router.jumpToPage('maintainRecords'),
          }),
        })}
        {this.choices.render(this.renderChoices)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  blocks: { gap: 10, paddingBottom: 10 },
  buttons: {
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: color.container,
  },
  button: { flex: 1 },
});
