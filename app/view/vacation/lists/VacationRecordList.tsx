import { daily } from '@app/components/base';
import { globals } from '@app/services/globals';
import { today } from '@app/services/tools/days';
import dayjs from 'dayjs';
import { createRef } from 'react';
import { View } from 'react-native';
import { LeaveList } from './LeaveList';
import { VacationFilterPopup } from './VacationFilterPopup';

/** The leaves that the user has taken, this year's unless another time is chosen. */
class RecordList extends LeaveList {
  protected address = this.apis.getRecord;
  protected refusalText = '请求失败请重试';
  protected filter = {
    attendenceItemCode: '0',
    startDate: dayjs().format('YYYY-01-01'),
    endDate: today(),
  };
  private panel = createRef<VacationFilterPopup>();
  private types = [
    { value: '0', label: '全部' },
    ...(globals.vacationTypePickData ?? []).map(({ code, label }) => ({ value: code ?? '', label })),
  ];

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '已休假记录',
          rightButton: this.renderRightButton({ title: '筛选', onPress: () => this.panel.current?.show() }),
        })}
        {this.renderLeaves()}
        <VacationFilterPopup
          ref={this.panel}
          types={this.types}
          atFirst={this.filter}
          confirm={(filter) => {
            this.filter = filter;
            this.leaves.restart();
          }}
        />
      </View>
    );
  }
}

export const VacationRecordList = daily(RecordList);
