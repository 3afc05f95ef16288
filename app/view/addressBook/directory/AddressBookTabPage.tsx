import { BasePage } from '@app/components/base';
import { roomOfTab, WorkbenchHeader } from '@app/components/workbench';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { addressBook as texts } from '@app/services/strings/addressBook';
import { color } from '@app/services/theme';
import { View } from 'react-native';

/** Address book tab: the colleagues as the phone lists them. */
export class AddressBookTabPage extends BasePage<'main' | 'tabAddressBook'> {
  render() {
    const { bottomHeight } = globals;
    const { ContactsView } = host.views;
    return (
      <View style={{ flex: 1, backgroundColor: color.colorMessageBGBar, paddingBottom: bottomHeight }}>
        <WorkbenchHeader title={texts.naviTitle} />
        <ContactsView width={this.windowWidth} height={roomOfTab()} />
      </View>
    );
  }
}
