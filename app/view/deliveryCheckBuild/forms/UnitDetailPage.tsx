import { BasePage } from '@app/components/base';
import { NetworkErrorView } from '@app/components/lists';
import { ScrollView, View } from 'react-native';
import { type DeliveryRecord, inspectionsIn } from '../store/records';
import { askForUnits } from '../store/server';
import { type FormKind, kinds } from './kinds';
import { UnitSections } from './sections';

interface DetailState {
  data?: Partial<DeliveryRecord>;
  problem?: string;
}

/** A finished inspection as the server has it. */
abstract class UnitDetailPage extends BasePage<
  'deliveryCheckBuild',
  { code: string; houseCode?: string },
  DetailState
> {
  state: DetailState = {};
  protected abstract kind: FormKind;

  componentDidMount() {
    this.load();
  }

  private load = () => {
    this.setState({ problem: undefined });
    const { code, houseCode = '' } = this.props;
    const { mode, isHandover } = kinds[this.kind];
    void this.busily(
      async () => {
        const unit = { code, checkType: isHandover ? 1 : 0 };
        const [data = {}] = inspectionsIn(await askForUnits(mode, [unit], houseCode), mode);
        this.setState({ data });
      },
      { failed: (text, { body }) => this.setState({ problem: body ? text : '获取详情失败' }) },
    );
  };

  private openQuestions = (isAdded: boolean) => {
    const { questionList, add_questionList } = this.state.data ?? {};
    const data = isAdded ? add_questionList : questionList;
    if (!data) return this.toast('还未获取到问题列表');
    if (!data.length) return this.toast(isAdded ? '该任务无新增问题列表' : '该任务无问题列表');
    const listType = isAdded ? { listType: 'add' } : {};
    this.router.jumpToPage('questionList', { isDetail: true, checkType: this.kind, data, ...listType });
  };

  render() {
    const { data, problem } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: kinds[this.kind].detailTitle })}
        {data && (
          <ScrollView contentContainerStyle={{ paddingBottom: 16 }}>
            <UnitSections kind={this.kind} data={data} onQuestions={this.openQuestions} />
          </ScrollView>
        )}
        {problem && <NetworkErrorView errMessage={problem} onRetry={this.load} />}
        {this.renderLoading()}
      </View>
    );
  }
}

export class CheckReceiveDetail extends UnitDetailPage {
  protected kind = 1 as const;
}
export class CheckDeliveryDetail extends UnitDetailPage {
  protected kind = 2 as const;
}
export class ReviewReceiveDetail extends UnitDetailPage {
  protected kind = 3 as const;
}
export class ReviewDeliveryDetail extends UnitDetailPage {
  protected kind = 4 as const;
}
