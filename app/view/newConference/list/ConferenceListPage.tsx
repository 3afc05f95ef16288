import { BasePage, tracked } from '@app/components/base';
import type { TabChange } from '@app/components/kit/ScrollableTabView';
import { trackEventNames } from '@app/services/strings';
import { createRef } from 'react';
import { View } from 'react-native';
import { ConferenceRows } from './ConferenceRows';

/** How often in a row each tab was chosen. It outlives the page. */
const chosen = [0, 0];

/** The large conferences of the group: the user's own, and all. */
class ConferenceList extends BasePage<'newConference'> {
  private lists = [createRef<ConferenceRows>(), createRef<ConferenceRows>()];

  /** Every second choice of the same tab loads its list again. */
  private tabChanged = ({ i }: TabChange) => {
    chosen[1 - i] = 0;
    chosen[i] = (chosen[i] + 1) % 2;
    if (!chosen[i]) this.lists[i].current?.reload();
  };

  render() {
    const { itemTitle, myConference, allConference } = this.strings;
    const list = (type: 'my' | 'all', at: number, label: string) => (
      <View key={type} tabLabel={label} style={{ flex: 1 }}>
        <ConferenceRows ref={this.lists[at]} moduleName="newConference" type={type} />
      </View>
    );
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: itemTitle })}
        {this.renderScrollableTabView([list('my', 0, myConference), list('all', 1, allConference)], {
          onChangeTab: this.tabChanged,
          // Both lists are there at once.
          prerenderingSiblingsNumber: 1,
        })}
      </View>
    );
  }
}

export const ConferenceListPage = tracked(trackEventNames.Track_NewConference, ConferenceList);
