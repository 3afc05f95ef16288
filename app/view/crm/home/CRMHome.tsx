/*
 * Loads the kinds of customer on mounting and makes a tab of each. A tab holds a CRMInformation
 * that gets the code of its kind and fetches its numbers itself, so this page keeps none and has
 * nothing to reload after a customer was added. What is exported is the page wrapped by `tracked`.
 */
import { BasePage, tracked } from '@app/components/base';
import { MainButton } from '@app/components/widgets/MainButton';
import { trackEventNames } from '@app/services/strings';
import { StyleSheet, View } from 'react-native';
import type { CustomerProperty } from '../records';
import { CRMInformation } from './CRMInformation';

/**
 * Given to the editor as `refreshData`, where the other customer page passes a function that
 * really reloads.
 */
const nothing = () => {};

/** Start of customer management: the numbers of each kind of customer. */
class Home extends BasePage<'crm'> {
  private properties = this.loaded<CustomerProperty[]>({
    url: () => this.apis.getTabData,
    body: () => ({ includeAll: true }),
    // An empty list becomes undefined, just like a missing one, so an array that leaves here has
    // at least one kind to make a tab of.
    read: (kinds) => (kinds?.length ? kinds : undefined),
  });

  componentDidMount() {
    this.properties.load();
  }

  // The numbers hear of a new customer themselves.
  private add = () => this.router.jumpToPage('crmEdit', { title: '编辑', refreshData: nothing });

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '客户管理',
          rightButton: this.renderRightButton({
            title: '客户维护',
            onPress: () => this.router.jumpToPage('crmInformation'),
          }),
        })}
        <View style={styles.fill}>
          {this.properties.render((kinds) =>
            this.renderScrollableTabView(
              kinds.map(({ code, name }) => (
                <CRMInformation key={code} moduleName="crm" tabLabel={name} typeKey={code} />
              )),
              { locked: true },
            ),
          )}
        </View>
        <MainButton isBar title="添加" style={styles.add} onPress={this.add} />
        {this.renderLoading()}
      </View>
    );
  }
}

export const CRMHome = tracked(trackEventNames.Track_ClientManageHome, Home);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  add: { minHeight: 44 },
});
