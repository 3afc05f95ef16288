import { DeletableRow } from '@app/components/addressBook/DeletableRow';
import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { isLabel, keyOf, type PersonEntry } from '@app/services/personSelection';
import { appStyles } from '@app/services/theme';
import { TouchableOpacity, View } from 'react-native';
import { PickerPersonCell } from '../picker/rows';

interface GroupParams {
  /** A label or an organisation among the members of a label. */
  rowData: PersonEntry;
  /** Told after each removal: the key of the group, and who is left. */
  callBackLabelData?: (code: string, left: PersonEntry[]) => void;
  callBackOrgData?: (id: string, left: PersonEntry[]) => void;
}

/** The members behind a label or organisation, to leave some of them out. */
export class LabelMembersPage extends BasePage<'addressBookControl', GroupParams> {
  private group: PersonEntry = this.props.rowData;
  private members = this.pagedRows<PersonEntry>({
    url: () => this.apis.loadChild,
    body: () => ({ parentid: this.group.id }),
    isLast: () => true,
  });

  componentDidMount() {
    if (isLabel(this.group)) this.members.fill(this.group.list!);
    else this.members.reload();
  }

  private askToRemove = (member: PersonEntry) =>
    this.renderDialog({
      title: '温馨提示',
      content: '确定删除此成员?',
      cancel: '取消',
      confirm: '确定',
      confirmFun: () => {
        this.members.change((rows) => rows.filter((row) => row !== member));
        const { callBackLabelData, callBackOrgData } = this.props;
        const left = this.members.rows.map((row) => ({ ...row, userCode: keyOf(row) }));
        (callBackLabelData ?? callBackOrgData)?.(keyOf(this.group), left);
      },
    });

  private renderMember = ({ item }: { item: PersonEntry }) => (
    <DeletableRow onDelete={() => this.askToRemove(item)}>
      <TouchableOpacity
        role="button"
        style={{ backgroundColor: appStyles.color.container }}
        onPress={() => this.router.jumpToPage('addressBookDetail', { canshu: keyOf(item), isEdit: true })}
      >
        <PickerPersonCell rowData={item} departmentName={this.group.displayName} />
        <DividerLine style={{ marginLeft: 16 }} />
      </TouchableOpacity>
    </DeletableRow>
  );

  render() {
    const { name, displayName } = this.group;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: isLabel(this.group) ? name : displayName })}
        {this.renderFlatList<PersonEntry>({
          ...this.members.list,
          renderItem: this.renderMember,
          hideRefresh: isLabel(this.group),
          hideFooter: true,
          errorText: '系统正在开小差，请稍候再试',
        })}
      </View>
    );
  }
}
