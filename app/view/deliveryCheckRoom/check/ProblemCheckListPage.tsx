import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { sql } from '@app/services/sqlite/sql';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { LocalRows } from '../LocalRows';
import { joined, pathOf } from '../names';
import { OF_TASK, ownCode } from '../store/deliveryCheckRoomStore';

interface CheckListParams {
  taskCode: string;
  taskCodeNet: string;
  setType: (type: 0) => void;
}

interface StoredFinding {
  uuid: string;
  oneSpaceLayName: string;
  twoSpaceLayName: string;
  oneAcceptanceName: string;
  twoAcceptanceName: string;
  threeAcceptanceName: string;
  names: string[];
}

/** What was found in a flat so far. */
export class ProblemCheckListPage extends BasePage<'deliveryCheckRoom', CheckListParams> {
  private list = createRef<LocalRows<StoredFinding>>();

  private read = async (): Promise<StoredFinding[]> => {
    const place = [this.props.taskCode, ownCode()];
    const [findings, descriptions] = await Promise.all([
      sql.rows<StoredFinding>(`SELECT * FROM DRCSpaceLayResult WHERE ${OF_TASK}`, place),
      sql.rows<Record<'uuid' | 'name', string>>(
        `SELECT uuid, name FROM DRCProblemDescribeNew WHERE ${OF_TASK}`,
        place,
      ),
    ]);
    return findings.map((finding) => ({
      ...finding,
      names: descriptions.filter(({ uuid }) => uuid === finding.uuid).map(({ name }) => name),
    }));
  };

  private open({ uuid }: StoredFinding) {
    const { taskCode, setType } = this.props;
    const callBackData = () => this.list.current?.reload();
    this.router.jumpToPage('myDeliveryCRPage', { taskCode, uuid, setType, callBackData });
  }

  private renderFinding = ({ item, index }: { item: StoredFinding; index: number }) => {
    return (
      <View style={styles.ground}>
        <TouchableOpacity role="button" style={styles.row} onPress={() => this.open(item)}>
          <View style={styles.texts}>
            <Text style={styles.place}>
              {words`${index + 1}　${item.oneSpaceLayName}/${item.twoSpaceLayName}`}
            </Text>
            <Text numberOfLines={1} style={styles.line}>
              {pathOf(item.oneAcceptanceName, item.twoAcceptanceName, item.threeAcceptanceName)}
            </Text>
            <Text numberOfLines={1} style={styles.line}>
              {joined(item.names)}
            </Text>
          </View>
          <Image source={this.Images.rightB.source} style={styles.arrow} />
        </TouchableOpacity>
        <DividerLine />
      </View>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '问题清单' })}
        <LocalRows
          ref={this.list}
          read={this.read}
          keyOf={({ uuid }) => uuid}
          renderItem={this.renderFinding}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    minHeight: 95,
    paddingHorizontal: 16,
    paddingVertical: 10,
    flexDirection: 'row',
    alignItems: 'center',
  },
  texts: { flex: 1 },
  place: { fontSize: 15, lineHeight: 24, color: color.textPrimary },
  line: { fontSize: 13, lineHeight: 22, color: color.textSecondary },
  arrow: { width: 16, height: 16, marginLeft: 8 },
  ground: { backgroundColor: color.container },
});
