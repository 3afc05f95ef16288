import { BaseComponent } from '@app/components/base';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { Image } from '@app/components/kit/Image';
import { PopupPage } from '@app/components/kit/PopupPage';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import {
  type ApprovalNode,
  type BorrowApprovalRecord,
  confirmedNode,
  countApprovers,
  recordOf,
  recordsOf,
  workingCopy,
} from './nodes';

interface WindowProps {
  nodes: readonly ApprovalNode[];
  /** So many approvers there may be in all. */
  approverCount: number;
  onConfirm: (nodes: ApprovalNode[]) => void;
}

interface State {
  /** The node that is changed, or that another one follows. */
  at: number;
  isNew: boolean;
  name: string;
  records: BorrowApprovalRecord[];
  /** Only who picks persons can get beyond the limit: a name may be changed although the server proposes more. */
  hasPicked: boolean;
}

/** Adds a node to the approval, or changes one. */
export class NodeWindow extends BaseComponent<WindowProps, State> {
  state: State = { at: 0, isNew: false, name: '', records: [], hasPicked: false };
  private popup = createRef<PopupPage>();

  add(at: number) {
    this.setState({ at, isNew: true, name: '新节点', records: [], hasPicked: false });
    this.popup.current?.show();
  }

  alter(at: number) {
    const records = workingCopy(this.props.nodes[at]);
    this.setState({ at, isNew: false, name: records[0]?.approvalCnName ?? '', records, hasPicked: false });
    this.popup.current?.show();
  }

  private close = () => this.popup.current?.dismiss();

  /** As the node stood before: it keeps its id also when the picker answers nobody for a while. */
  private get changed(): BorrowApprovalRecord | undefined {
    const { at, isNew } = this.state;
    return isNew ? undefined : recordsOf(this.props.nodes[at])[0];
  }

  private pick = () => {
    const { records } = this.state;
    const { approvalID = '', nameCanEdit = false, sort = 0 } = this.changed ?? {};
    const currentSelection = records[0]?.approvalUserID
      ? records.map(({ approvalUserID, approvalUserName }) => ({
          id: approvalUserID ?? '',
          displayName: approvalUserName ?? '',
          name: approvalUserName ?? '',
          approvalID,
        }))
      : [];
    this.utils.selectUsers({ multipleSelection: true, currentSelection }, (persons) =>
      this.setState({
        hasPicked: true,
        records: persons.map((person) => ({
          ...recordOf(person, approvalID, persons.length > 1),
          nameCanEdit,
          sort,
        })),
      }),
    );
  };

  private remove(at: number) {
    const { records } = this.state;
    if (records.length < 2) return;
    const left = records.filter((_, place) => place !== at);
    this.setState({ records: left.length === 1 ? [{ ...left[0], isCountersign: false }] : left });
  }

  private countersign = () => {
    const { records } = this.state;
    if (!records.length) return this.toast('请添加审批人');
    const isCountersign = !records[0].isCountersign;
    this.setState({ records: records.map((record) => ({ ...record, isCountersign })) });
  };

  private confirm = () => {
    const { nodes, approverCount, onConfirm } = this.props;
    const { at, isNew, name, records, hasPicked } = this.state;
    const [first] = records;
    if (!first || (first.approvalID && !first.approvalUserName)) return this.toast('添加的节点没有选中人员');
    const changed = nodes.toSpliced(isNew ? at + 1 : at, isNew ? 0 : 1, confirmedNode(records, name, isNew));
    if (hasPicked && countApprovers(changed) > approverCount)
      return this.toast(`审批人人数不能超过${approverCount + 1}`, 1.5);
    onConfirm(changed);
    this.close();
  };

  private renderPerson = ({ approvalUserName }: BorrowApprovalRecord, at: number) => (
    <View key={at} style={styles.chip}>
      <Text style={styles.text}>{approvalUserName}</Text>
      {!!approvalUserName && (
        <TouchableOpacity
          role="button"
          aria-label={`移除${approvalUserName}`}
          hitSlop={10}
          onPress={() => this.remove(at)}
        >
          <Image source={this.Images.del_round_red.source} style={styles.icon} />
        </TouchableOpacity>
      )}
    </View>
  );

  render() {
    const { isNew, name, records } = this.state;
    const isCountersign = !!records[0]?.isCountersign;
    const { isChecked_ic, notChecked_ic, add_round } = this.Images;
    return (
      <PopupPage ref={this.popup} width={this.windowWidth - 48}>
        <View style={styles.head}>
          <Text role="heading" style={styles.title}>
            {isNew ? '添加活动节点' : '修改活动节点'}
          </Text>
          <TouchableOpacity role="button" aria-label="关闭" hitSlop={10} onPress={this.close}>
            <Text style={styles.buttonText}>X</Text>
          </TouchableOpacity>
        </View>
        {isNew || this.changed?.nameCanEdit ? (
          <AutoGrowTextInput
            aria-label="节点名称"
            maxLength={1000}
            value={name}
            style={[styles.name, styles.outline]}
            onChangeText={(text) => this.setState({ name: text })}
          />
        ) : (
          <Text style={[styles.name, styles.plain]}>{name}</Text>
        )}
        <ScrollView style={{ maxHeight: 200 }} contentContainerStyle={styles.persons}>
          {records.map(this.renderPerson)}
          <TouchableOpacity role="button" aria-label="选择审批人" hitSlop={8} onPress={this.pick}>
            <Image source={add_round.source} style={{ width: 26, height: 26 }} />
          </TouchableOpacity>
        </ScrollView>
        <TouchableOpacity
          role="checkbox"
          aria-checked={isCountersign}
          style={styles.check}
          onPress={this.countersign}
        >
          <Image source={(isCountersign ? isChecked_ic : notChecked_ic).source} style={styles.icon} />
          <Text style={styles.text}>是会签流程</Text>
        </TouchableOpacity>
        <View style={styles.foot}>
          <TouchableOpacity role="button" style={styles.button} onPress={this.close}>
            <Text style={styles.note}>取消</Text>
          </TouchableOpacity>
          <TouchableOpacity role="button" style={styles.button} onPress={this.confirm}>
            <Text style={styles.link}>确定</Text>
          </TouchableOpacity>
        </View>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  head: { height: 48, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 16, fontWeight: 'bold', color: color.textPrimary },
  name: { marginHorizontal: 16, padding: 8, fontSize: 15, lineHeight: 22, borderRadius: 4, maxHeight: 100 },
  persons: { padding: 16, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  chip: {
    height: 32,
    paddingHorizontal: 12,
    borderRadius: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: color.background,
  },
  icon: { width: 18, height: 18 },
  check: { height: 40, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 8 },
  foot: {
    height: 48,
    flexDirection: 'row',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: color.divider,
  },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, color: color.textPrimary },
  buttonText: { fontSize: 18, color: color.textSecondary },
  outline: { borderWidth: 1, borderColor: color.divider },
  plain: { color: color.textPrimary },
  note: { fontSize: 16, color: color.textSecondary },
  link: { fontSize: 16, color: color.primary },
});
