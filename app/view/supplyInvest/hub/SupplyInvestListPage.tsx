import { BasePage, tracked } from '@app/components/base';
import { globals } from '@app/services/globals';
import { trackEventNames } from '@app/services/strings';
import { createRef } from 'react';
import { View } from 'react-native';
import { interruptedForm } from '../steps';
import { InvestRows, PENDING, PROCESSED } from './InvestRows';

const tabs = [
  { type: PENDING, label: '待处理' },
  { type: PROCESSED, label: '已处理' },
] as const;

/** The suppliers that the user looks into. */
class SupplyInvestList extends BasePage<'supplyInvest'> {
  private lists = tabs.map(() => createRef<InvestRows>());

  private reload = (at: number) => this.lists[at].current?.reload();

  componentDidMount() {
    this.reload(PENDING);
    this.hear('refreshSupplyList', () => this.reload(PENDING));
    void this.goOn();
  }

  /** To the form that was open when the app came to its end. */
  private async goOn() {
    const form = await interruptedForm();
    if (!form || this.life.isOver) return;
    globals.supplyInvestCode = form.code;
    this.router.jumpToPage('supplyInvestInfo', { code: form.code });
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '供应商考察' })}
        {this.renderScrollableTabView(
          tabs.map(({ type, label }, at) => (
            <View key={type} tabLabel={label} style={{ flex: 1 }}>
              <InvestRows ref={this.lists[at]} type={type} />
            </View>
          )),
          { onChangeTab: ({ i, from }) => i !== from && this.reload(i) },
        )}
      </View>
    );
  }
}

export const SupplyInvestListPage = tracked(trackEventNames.Track_SupplyInvest, SupplyInvestList);
