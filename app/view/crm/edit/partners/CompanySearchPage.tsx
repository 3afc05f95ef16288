/*
 * Lets the user choose a company from two tabs, partners and investors, each a `PartnerList` with
 * its own request and search. The chosen item is handed on with the type of its tab, which
 * replaces any type it came with.
 */
import { BasePage } from '@app/components/base';
import { View } from 'react-native';
import { PartnerList, type ProjectOrPartnerItem } from './PartnerList';
import type { PartnerSearchParams } from './ProjectSearchPage';

const tabs = [
  { type: 2, name: '合作方' },
  { type: 3, name: '投资人' },
] as const;

const textsOf = ({ name = '', address = '' }: Partial<ProjectOrPartnerItem>) => [name, address];

/** The company of a customer, from those that work with the group or invest in it. */
export class CompanySearchPage extends BasePage<'crm', PartnerSearchParams> {
  private lists: (PartnerList | null)[] = [];

  render() {
    const { title, selectEnsureData } = this.props;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title })}
        {this.renderScrollableTabView(
          tabs.map(({ type, name }, at) => (
            <PartnerList
              key={type}
              ref={(list) => {
                // Stored by the tab's position, so that `onChangeTab` can call `shown` on the list
                // the user arrives at. React passes null when a list goes.
                this.lists[at] = list;
              }}
              moduleName="crm"
              tabLabel={name}
              type={type}
              placeholder={name}
              textsOf={textsOf}
              onChoose={(item) => selectEnsureData({ ...item, type })}
            />
          )),
          { onChangeTab: ({ i, from }) => i !== from && this.lists[i]?.shown() },
        )}
      </View>
    );
  }
}
