/*
 * Holds two CustomerTab views under one bar and owns what they share: the chosen kind goes down as
 * `kind` and comes back through `onKind`. Each tab loads its own rows. The page only tells the tab
 * in front to refresh, and a tab that is turned to again to catch up.
 */
import { BasePage } from '@app/components/base';
import { globals } from '@app/services/globals';
import { View } from 'react-native';
import type { CustomerPropertyChoice } from '../records';
import { CustomerTab } from './CustomerTab';

interface ClientManageParams {
  title?: string;
  /** 1 opens with the customers of colleagues. */
  tabDefault?: number;
}

interface State {
  /** One choice for both tabs. */
  kind?: CustomerPropertyChoice;
}

const tabs = [
  { type: 1, label: '我创建的' },
  { type: 2, label: '共享给我的' },
] as const;

/** Where the user keeps customers: the own ones, and those that colleagues share. */
export class ClientManageHome extends BasePage<'crm', ClientManageParams, State> {
  state: State = {};
  /**
   * A plain field and not state, since nothing that is drawn depends on it.
   */
  private current = this.props.tabDefault ?? 0;
  private views: (CustomerTab | null)[] = [];
  /** A tab loads by itself when it is first shown. */
  private known = new Set([this.current]);

  componentDidMount() {
    // This global outlives the page: empty from here on, the letter of a customer once one is
    // tapped in a tab, and undefined again on unmounting.
    globals.crmClickLabel = '';
    this.hear('updateCustomers', this.refresh);
  }

  componentWillUnmount() {
    globals.crmClickLabel = undefined;
  }

  private refresh = () => this.views[this.current]?.refresh();

  /**
   * Starting on tab 0, the first turn to 1 only adds it to `known`; turning back to 0 then calls
   * `shown` there. The check must come before the `add`, or a first visit would pass for a return.
   */
  private turned = ({ i, from }: { i: number; from: number }) => {
    this.current = i;
    if (i !== from && this.known.has(i)) this.views[i]?.shown();
    this.known.add(i);
  };

  private add = () => this.router.jumpToPage('crmEdit', { title: '编辑', refreshData: this.refresh });

  render() {
    const { title = '客户管理', tabDefault } = this.props;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title,
          rightButton: this.renderRightButton({ title: '添加', onPress: this.add }),
        })}
        {this.renderScrollableTabView(
          tabs.map(({ type, label }, at) => (
            <CustomerTab
              key={type}
              ref={(view) => {
                // React passes null when the tab goes away, hence the optional calls on `views`.
                this.views[at] = view;
              }}
              moduleName="crm"
              tabLabel={label}
              type={type}
              kind={this.state.kind}
              onKind={(kind) => this.setState({ kind })}
            />
          )),
          { initialPage: tabDefault, onChangeTab: this.turned },
        )}
      </View>
    );
  }
}
