import { DeletableRow } from '@app/components/addressBook/DeletableRow';
import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { chooseList, isLabel, keyOf, type PersonEntry } from '@app/services/personSelection';
import { appStyles } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';
import { PickerPersonCell } from '../rows';

interface GroupMembersParams {
  /** An organisation or label that is chosen as a whole. */
  rowData: PersonEntry;
  /** The selection has changed. */
  reloadList?: () => void;
}

/** The members of a chosen group. Taking one out leaves the others chosen one by one. */
export class GroupMembersPage extends BasePage<'addressBookControl', GroupMembersParams> {
  private group: PersonEntry = this.props.rowData;
  private title = (isLabel(this.group) ? this.group.name : this.group.displayName) ?? '';
  private members = this.pagedRows<PersonEntry>({
    url: () => this.apis.loadChild,
    body: () => ({ parentid: this.group.id }),
    isLast: () => true,
  });

  componentDidMount() {
    if (isLabel(this.group)) this.members.fill(this.group.list!);
    else this.members.reload();
  }

  private remove = (member: PersonEntry) => {
    const rest = this.members.rows.filter((each) => each !== member);
    chooseList().delete(keyOf(this.group));
    chooseList().delete(keyOf(member));
    for (const each of rest)
      chooseList().set(keyOf(each), { ...each, objectType: each.objectType ?? 'Users' });
    this.members.change(() => rest);
    this.props.reloadList?.();
  };

  private renderMember = ({ item }: { item: PersonEntry }) => {
    const { color } = appStyles;
    return (
      <DeletableRow onDelete={() => this.remove(item)}>
        <View style={{ backgroundColor: color.container }}>
          <PickerPersonCell rowData={item} name={item.displayName} departmentName={this.group.displayName} />
          <DividerLine style={styles.line} />
        </View>
      </DeletableRow>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.title })}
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

const styles = StyleSheet.create({
  line: { marginLeft: 12 },
});
