import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { NodeWindow } from './NodeWindow';
import { type ApprovalNode, type BorrowApprovalRecord, recordsOf, withoutApprover } from './nodes';

interface NodesProps {
  nodes: readonly ApprovalNode[];
  approverCount: number;
  onChange: (nodes: ApprovalNode[]) => void;
}

/** Who approves a lending, node by node, as far as the applicant may change it. */
export class ApprovalNodes extends BaseComponent<NodesProps> {
  private window = createRef<NodeWindow>();

  private renderIcon(
    name: 'ic_signReport_add' | 'inputSign' | 'del_round_one',
    label: string,
    onPress: () => void,
  ) {
    return (
      <TouchableOpacity role="button" aria-label={label} hitSlop={8} onPress={onPress}>
        <Image source={this.Images[name].source} style={styles.icon} />
      </TouchableOpacity>
    );
  }

  private renderPerson(node: ApprovalNode, at: number, record: BorrowApprovalRecord, place: number) {
    const { approvalUserName, allowAlter } = record;
    if (!approvalUserName)
      return (
        <Text key={place} style={styles.none}>
          请添加审批人员
        </Text>
      );
    const remove = () => this.props.onChange(this.props.nodes.with(at, withoutApprover(node, place)));
    return (
      <View key={place} style={styles.chip}>
        <Text style={styles.text}>{approvalUserName}</Text>
        {allowAlter && (
          <TouchableOpacity
            role="button"
            aria-label={`删除${approvalUserName}`}
            hitSlop={10}
            onPress={remove}
          >
            <Image source={this.Images.del_round_red.source} style={styles.small} />
          </TouchableOpacity>
        )}
      </View>
    );
  }

  private renderNode = (node: ApprovalNode, at: number) => {
    const { nodes, onChange } = this.props;
    const records = recordsOf(node);
    const [first] = records;
    const isList = Array.isArray(node);
    const name = first.approvalCnName;
    return (
      <View key={at} style={styles.node}>
        <View style={styles.head}>
          <Text style={styles.name}>{name}</Text>
          {(isList || first.allowAdd) &&
            this.renderIcon('ic_signReport_add', words`在${name}后添加节点`, () =>
              this.window.current?.add(at),
            )}
          {(isList || first.allowAlter) &&
            this.renderIcon('inputSign', words`修改${name}`, () => this.window.current?.alter(at))}
          {!!first.nameCanEdit &&
            this.renderIcon('del_round_one', words`删除${name}`, () => onChange(nodes.toSpliced(at, 1)))}
        </View>
        <View style={styles.persons}>
          {records.map((record, place) => this.renderPerson(node, at, record, place))}
        </View>
      </View>
    );
  };

  render() {
    const { nodes, approverCount, onChange } = this.props;
    return (
      <>
        {nodes.map(this.renderNode)}
        <NodeWindow ref={this.window} nodes={nodes} approverCount={approverCount} onConfirm={onChange} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  node: { paddingVertical: 10, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: color.divider },
  head: { minHeight: 24, flexDirection: 'row', alignItems: 'center', gap: 18 },
  name: { flex: 1, fontSize: 13, lineHeight: 20, color: color.textSecondary },
  icon: { width: 20, height: 20 },
  persons: { marginTop: 6, flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  chip: {
    height: 30,
    paddingHorizontal: 12,
    borderRadius: 15,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: color.background,
  },
  small: { width: 16, height: 16 },
  none: { fontSize: 15, lineHeight: 30, color: color.addressBookText1 },
  text: { fontSize: 14, color: color.textPrimary },
});
