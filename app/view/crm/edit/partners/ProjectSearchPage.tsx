/*
 * Shows a PartnerList of type 1 under a navigation bar. The opener hands in the title and a
 * callback, and the item chosen in the list goes straight to that callback.
 */
import { BasePage } from '@app/components/base';
import { View } from 'react-native';
import { PartnerList, type ProjectOrPartnerItem } from './PartnerList';

export interface PartnerSearchParams {
  title?: string;
  /** Gets what was chosen. */
  selectEnsureData: (item: ProjectOrPartnerItem) => void;
}

/**
 * Name A with address B gives "A-B"; without an address the dash stays, as "A-".
 */
const textsOf = ({ name, address = '' }: ProjectOrPartnerItem) => [`${name}-${address}`];

/** The project that a customer belongs to. */
export class ProjectSearchPage extends BasePage<'crm', PartnerSearchParams> {
  render() {
    const { title, selectEnsureData } = this.props;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title })}
        <PartnerList
          moduleName="crm"
          type={1}
          placeholder="所属项目"
          textsOf={textsOf}
          onChoose={selectEnsureData}
        />
      </View>
    );
  }
}
