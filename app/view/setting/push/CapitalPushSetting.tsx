/*
 * Shows a switch for each module that was handed over as JSON text. PushPage does the switching
 * and saving, and reaches the list through modules and show. The list in state is a copy, so the
 * page that opened this one learns of changes through callBack.
 */
import { tracked } from '@app/components/base';
import { trackEventNames } from '@app/services/strings';
import { ScrollView, View } from 'react-native';
import { RowGroup } from '../RowGroup';
import type { PushModuleSetting } from './modules';
import { PushPage } from './PushPage';

interface CapitalPushParams {
  /** The modules as JSON text. */
  capitalPushType: string;
  /** The page below reads them again. */
  callBack?: () => void;
}

/** Of which steps of a capital project the user is told. */
class CapitalPushPage extends PushPage<CapitalPushParams, { modules: readonly PushModuleSetting[] }> {
  state = { modules: JSON.parse(this.props.capitalPushType) as PushModuleSetting[] };

  /**
   * Tied to unmounting, so it also runs after the back key. It waits for sending, as the page
   * below could otherwise read switches that are not saved yet.
   */
  componentWillUnmount() {
    const { callBack } = this.props;
    void this.sending.then(() => callBack?.());
  }

  protected get modules() {
    return this.state.modules;
  }

  protected show(modules: readonly PushModuleSetting[]) {
    this.setState({ modules });
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.scene.title })}
        <ScrollView style={{ flex: 1 }}>
          <RowGroup>{this.modules.map(this.renderSwitch)}</RowGroup>
        </ScrollView>
      </View>
    );
  }
}

export const CapitalPushSetting = tracked(trackEventNames.Tract_CapitalPushSetting, CapitalPushPage);
