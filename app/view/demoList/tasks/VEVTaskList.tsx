import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { CommonApi } from '@app/services/api/CommonApi';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface TaskMenuRow {
  key: string;
  title: string;
}

const fixedRows: readonly TaskMenuRow[] = [
  { key: 'PhotoUpload', title: '图片选取,上传,下载,base64转本地图片' },
  { key: 'EchartsDemo', title: '图表简例' },
  { key: 'MenuDemo', title: '按钮组' },
  { key: 'MarloDemo', title: 'KPM' },
  { key: 'CalvexDemo', title: 'DWT' },
  { key: 'TextInputForm', title: 'RB' },
  { key: 'OCRDemo', title: 'OCR验证用例' },
  { key: 'CropDemo', title: '裁剪验证用例' },
  { key: 'ImageUtil', title: '压缩锐化' },
];

/** Other trials, until a pull-down puts the user's finished tasks in their place. */
export class VEVTaskList extends BasePage<'deliveryCheckRoom'> {
  private rows = this.pagedRows<TaskMenuRow>({
    url: () => CommonApi.urlForProcessCenter,
    firstPage: 0,
    pageSize: 10,
    wanted: () => ({ type: 'completed' }),
    failed: () => this.rows.fill([]),
    failsWith: this.RefreshState.NoMoreData,
  });

  componentDidMount() {
    this.rows.fill(fixedRows);
  }

  private renderRow = ({ item: { key, title } }: { item: TaskMenuRow }) => (
    <TouchableOpacity role="button" style={styles.row} onPress={() => this.router.jumpToPage(key)}>
      <Text style={styles.title}>{title}</Text>
      <DividerLine style={styles.line} />
    </TouchableOpacity>
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar()}
        {this.renderFlatList<TaskMenuRow>({ ...this.rows.list, renderItem: this.renderRow })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { backgroundColor: color.container },
  title: { margin: 16, fontSize: 14, color: color.textPrimary },
  line: { marginLeft: 16 },
});
