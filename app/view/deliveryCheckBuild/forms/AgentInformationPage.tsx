import { BasePage } from '@app/components/base';
import { RecordView, section } from '@app/components/records';
import { ScrollView, View } from 'react-native';
import { type Agent, shownAddress } from '../store/records';

const agents = [
  section(undefined, (list: readonly Agent[]) => list, [
    { label: '姓名', value: 'name' },
    { label: '与业主关系', value: 'withOwnerRelationshipName' },
    { label: '证件类型', value: 'credentialsTypeName' },
    { label: '证件号码', value: 'credentialsNumber' },
    { label: '委托事项', value: 'entrustItemCodeString', kind: 'text' },
    { label: '备注', value: 'remarks', kind: 'text' },
    {
      label: '委托书',
      kind: 'files',
      value: ({ proveName, proveLoadUrl }) =>
        proveName || proveLoadUrl
          ? [{ fileName: proveName, path: proveLoadUrl ? shownAddress(proveLoadUrl) : '' }]
          : [],
    },
  ]),
];

/** Who may take over the unit for its owner. */
export class AgentInformationPage extends BasePage<'deliveryCheckBuild', { data: readonly Agent[] }> {
  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '委托人信息' })}
        <ScrollView>
          <RecordView data={this.props.data} sections={agents} />
        </ScrollView>
      </View>
    );
  }
}
