import { BasePage } from '@app/components/base';
import { ScrollView, View } from 'react-native';
import { type DeliveryRecord, inspectionsIn } from '../store/records';
import { askForUnits } from '../store/server';
import { type FormKind, kinds } from './kinds';
import { UnitSections } from './sections';

/** A finished inspection as the server has it. */
abstract class UnitDetailPage extends BasePage<'deliveryCheckBuild', { code: string; houseCode?: string }> {
  protected abstract kind: FormKind;

  private unit = this.loaded<Partial<DeliveryRecord>>({
    from: async () => {
      const { code, houseCode = '' } = this.props;
      const { mode, isHandover } = kinds[this.kind];
      const unit = { code, checkType: isHandover ? 1 : 0 };
      const [data = {}] = inspectionsIn(await askForUnits(mode, [unit], houseCode), mode);
      return data;
    },
    failText: '获取详情失败',
  });

  componentDidMount() {
    this.unit.load();
  }

  private openQuestions = (isAdded: boolean) => {
    const { questionList, add_questionList } = this.unit.data ?? {};
    const data = isAdded ? add_questionList : questionList;
    if (!data) return this.toast('还未获取到问题列表');
    if (!data.length) return this.toast(isAdded ? '该任务无新增问题列表' : '该任务无问题列表');
    const listType = isAdded ? ({ listType: 'add' } as const) : {};
    this.router.jumpToPage('questionList', { isDetail: true, checkType: this.kind, data, ...listType });
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: kinds[this.kind].detailTitle })}
        {this.unit.render((data) => (
          <ScrollView contentContainerStyle={{ paddingBottom: 16 }}>
            <UnitSections kind={this.kind} data={data} onQuestions={this.openQuestions} />
          </ScrollView>
        ))}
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
