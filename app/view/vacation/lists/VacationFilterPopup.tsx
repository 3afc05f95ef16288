import { BaseComponent } from '@app/components/base';
import { DatePickerField, DividerLine, PickerField } from '@app/components/formRow';
import { SidePanel } from '@app/components/kit/SidePanel';
import { dateText } from '@app/services/tools/days';
import dayjs from 'dayjs';
import { StyleSheet } from 'react-native';
import { VacationSelectRow } from '../apply/VacationSelectRow';

interface Filter {
  attendenceItemCode: string;
  startDate: string;
  endDate: string;
}

interface VacationFilterPopupProps {
  types: Array<{ value: string; label: string }>;
  atFirst: Filter;
  confirm: (filter: Filter) => void;
}

const asDate = (text: string) => (text ? dayjs(text.replaceAll('-', '/')).toDate() : undefined);
const asText = (date: Date) => dateText(date);

/** Kind and time of the leaves to show, on a panel from the right: `show()`. */
export class VacationFilterPopup extends BaseComponent<
  VacationFilterPopupProps,
  Filter & { isOpen: boolean }
> {
  state = { ...this.props.atFirst, isOpen: false };

  show() {
    this.setState({ isOpen: true });
  }

  private close = () => this.setState({ isOpen: false });

  private reset = () => this.setState({ attendenceItemCode: '', startDate: '', endDate: '' });

  private confirm = () => {
    const { isOpen: _, ...filter } = this.state;
    if (!filter.attendenceItemCode) return this.toast('请选择休假类型');
    if (!filter.startDate) return this.toast('请选择开始时间');
    if (!filter.endDate) return this.toast('请选择结束时间');
    this.props.confirm(filter);
    this.close();
  };

  private renderDate(title: string, field: 'startDate' | 'endDate') {
    const year = new Date().getFullYear();
    return (
      <DatePickerField
        mode="date"
        title={title}
        minDate={new Date(year - 1, 0, 1)}
        maxDate={new Date(year + 1, 11, 31)}
        value={asDate(this.state[field])}
        onOk={(date) => this.setState({ [field]: asText(date) } as unknown as Filter)}
      >
        <VacationSelectRow title={title} value={this.state[field]} />
      </DatePickerField>
    );
  }

  render() {
    const { types } = this.props;
    const { isOpen, attendenceItemCode } = this.state;
    return (
      <SidePanel
        open={isOpen}
        title="筛选"
        onClose={this.close}
        onReset={this.reset}
        onConfirm={this.confirm}
      >
        <PickerField
          data={types}
          cols={1}
          title="假期类型"
          value={attendenceItemCode ? [attendenceItemCode] : undefined}
          onOk={([code]) => this.setState({ attendenceItemCode: String(code) })}
        >
          <VacationSelectRow
            title="假期类型"
            value={types.find(({ value }) => value === attendenceItemCode)?.label}
          />
        </PickerField>
        <DividerLine style={styles.line} />
        {this.renderDate('开始时间', 'startDate')}
        <DividerLine style={styles.line} />
        {this.renderDate('结束时间', 'endDate')}
      </SidePanel>
    );
  }
}

const styles = StyleSheet.create({ line: { marginLeft: 16 } });
