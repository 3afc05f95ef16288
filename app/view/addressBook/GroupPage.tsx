import { DeletableRow } from '@app/components/addressBook/DeletableRow';
import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { isLabel, isOrganization, keyOf, type PersonEntry } from '@app/services/personSelection';
import { color } from '@app/services/theme';
import { nameOf } from '@app/services/tools/plainName';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { EntryCell } from './EntryCell';
import { PickerPersonCell } from './picker/rows';

export interface GroupParams {
  /** The label or organisation. */
  rowData: PersonEntry;
}

/** The members behind a label or an organisation. A swipe uncovers a button that takes one out. */
export abstract class GroupPage<P extends GroupParams> extends BasePage<'addressBookControl', P> {
  protected group: PersonEntry = this.props.rowData;
  /** Who was taken out here; the server goes on naming them. */
  private leftOut = new Set<string>();
  protected members = this.pagedRows<PersonEntry>({
    url: () => this.apis.loadChild,
    body: () => ({ parentid: this.group.id }),
    isLast: () => true,
    rowsOf: (members) =>
      Array.isArray(members) && members.filter((member) => !this.leftOut.has(keyOf(member))),
  });

  protected abstract remove(member: PersonEntry): void;

  protected leaveOut(member: PersonEntry) {
    this.leftOut.add(keyOf(member));
    this.members.change((rows) => rows.filter((row) => row !== member));
  }

  /** A tap on a member; absent: it leads nowhere. */
  protected open?: (member: PersonEntry) => void;

  componentDidMount() {
    if (isLabel(this.group)) this.members.fill(this.group.list!);
    else this.members.reload();
  }

  private renderMember = ({ item }: { item: PersonEntry }) => {
    // An organisation can hold others beside its persons.
    const isGroup = isOrganization(item);
    const open = isGroup ? undefined : this.open;
    return (
      <DeletableRow name={nameOf(item)} onDelete={() => this.remove(item)}>
        <TouchableOpacity
          role={open && 'button'}
          disabled={!open}
          style={styles.ground}
          onPress={() => open?.(item)}
        >
          {isGroup ? (
            <EntryCell entry={item} hasCount />
          ) : (
            <PickerPersonCell rowData={item} departmentName={this.group.displayName} />
          )}
          <DividerLine style={{ marginLeft: 16 }} />
        </TouchableOpacity>
      </DeletableRow>
    );
  };

  render() {
    const { name, displayName } = this.group;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: isLabel(this.group) ? name : displayName })}
        {this.renderFlatList<PersonEntry>({
          ...this.members.list,
          renderItem: this.renderMember,
          usualRowHeight: 71,
          hideRefresh: isLabel(this.group),
          hideFooter: true,
          errorText: '系统正在开小差，请稍候再试',
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
});
