import { BasePage } from '@app/components/base';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { PopupPage } from '@app/components/kit/PopupPage';
import { Sortable, type SortableRow } from '@app/components/kit/Sortable';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { TabBarModuleItem } from '../host/globals';
import { moreItem, TabItem } from '../host/TabItem';
import { type EditorRow, holdLimit, listsOf, rowsOf, splitLine, splitOf, switchList } from './rows';

interface MoreTableEditModalProps {
  isShow?: boolean | 1;
  tableData?: TabBarModuleItem[];
  moreTabData?: TabBarModuleItem[];
}

interface MoreTableEditModalState {
  rows: EditorRow[];
  /** The order while a row is being dragged. */
  dragged?: EditorRow[];
}

const keyOf = (row: EditorRow, at: number) => row.code ?? String(at);

/** Arranges the tabs of the bottom bar and of the panel behind "更多". */
export class MoreTableEditModal extends BasePage<'main', MoreTableEditModalProps, MoreTableEditModalState> {
  state: MoreTableEditModalState = this.given();
  private popup = createRef<PopupPage>();

  componentDidMount() {
    if (this.props.isShow) this.popup.current?.show();
  }

  componentDidUpdate({ isShow }: MoreTableEditModalProps) {
    if (!isShow === !this.props.isShow) return;
    if (this.props.isShow) this.setState(this.given(), () => this.popup.current?.show());
    else this.popup.current?.dismiss();
  }

  private given(): MoreTableEditModalState {
    const { tableData = [], moreTabData = [] } = this.props;
    return { rows: rowsOf(tableData, moreTabData), dragged: undefined };
  }

  private close = () => {
    if (!this.props.isShow) return;
    globals.store.dispatch({ type: 'showModal', name: 'MoreTableEditModal', isShow: false });
  };

  private saveData = () => {
    // A row that has just been dropped is still on its way.
    eventBus.emit('saveBottomData', listsOf(this.state.dragged ?? this.state.rows));
    this.close();
  };

  private buttonClicked = (at: number) => {
    const next = switchList(this.state.rows, at);
    if (typeof next === 'string') this.toast(next);
    else this.setState({ rows: next });
  };

  private inOrder = (keys: string[]) => {
    const rows = new Map(this.state.rows.map((row, at) => [keyOf(row, at), row]));
    return keys.map((key) => rows.get(key)!);
  };

  private renderRow = ({ item, index }: SortableRow<EditorRow>) => {
    if (item === splitLine) return this.renderTitle('更多');
    const rows = this.state.dragged ?? this.state.rows;
    const split = splitOf(rows);
    const inBar = index < split;
    const first = index === 0 || index === split + 1;
    const last = index === split - 1 || index === rows.length - 1;
    const { cnName } = (item as TabBarModuleItem).basicModule;
    return (
      <View
        style={[
          styles.row,
          !last && { borderBottomWidth: appStyles.cssSize.minSize },
          first && styles.top,
          last && styles.bottom,
        ]}
      >
        <TouchableOpacity
          role="button"
          accessibilityLabel={`${inBar ? '移除' : '添加'}${cnName}`}
          hitSlop={12}
          onPress={() => this.buttonClicked(index)}
        >
          <Image source={(inBar ? Images.kvzWork_sc : Images.kvzWork_scadd).source} style={styles.button} />
        </TouchableOpacity>
        <Text numberOfLines={1} style={styles.name}>
          {cnName}
        </Text>
        <Image source={Images.kvzWork_px.source} style={styles.handle} />
      </View>
    );
  };

  private renderTitle(title: string) {
    return (
      <View style={styles.sectionTitle}>
        <Text style={styles.note}>{title}</Text>
      </View>
    );
  }

  private renderHeader() {
    return (
      <View style={styles.header}>
        <TouchableOpacity role="button" hitSlop={12} onPress={this.close}>
          <Text style={[styles.headerButton, styles.faint]}>取消</Text>
        </TouchableOpacity>
        <Text style={styles.title}>编辑导航</Text>
        <TouchableOpacity role="button" hitSlop={12} onPress={this.saveData}>
          <Text style={[styles.headerButton, styles.accent]}>完成</Text>
        </TouchableOpacity>
      </View>
    );
  }

  private renderTabView() {
    const { kDefine } = appStyles;
    const { moduleColl } = listsOf(this.state.dragged ?? this.state.rows);
    return (
      <View style={{ paddingBottom: kDefine.IsIphoneX ? 34 : 0, backgroundColor: color.container }}>
        <Text style={styles.previewTitle}>导航预览</Text>
        <View testID="tab-preview" style={styles.preview}>
          {[...moduleColl, moreItem].map((item) => (
            <View key={item.code ?? item.basicModule.keyValue} style={styles.tab}>
              <TabItem item={item} selected={!!item.isSelect} />
            </View>
          ))}
        </View>
      </View>
    );
  }

  render() {
    const { rows } = this.state;
    return (
      <PopupPage
        ref={this.popup}
        animateType="bottomup"
        height={this.windowHeight - 120}
        style={styles.sheet}
        dismissCallBack={this.close}
      >
        {this.renderHeader()}
        <ScrollView showsVerticalScrollIndicator={false} style={styles.list}>
          {this.renderTitle('底部导航')}
          <Sortable
            data={rows}
            keyOf={keyOf}
            isLocked={(row) => row === splitLine}
            limit={(at, top) => holdLimit(splitOf(rows), at, top)}
            onOrderChange={(keys) => this.setState({ dragged: this.inOrder(keys) })}
            onRelease={(_, keys) => this.setState({ rows: this.inOrder(keys), dragged: undefined })}
            renderRow={this.renderRow}
          />
        </ScrollView>
        {this.renderTabView()}
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  sheet: {
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: color.colorMoreTableBackground,
  },
  header: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
  },
  title: { fontSize: 16, fontWeight: 'bold', color: color.textPrimary },
  headerButton: { fontSize: 15 },
  list: { flex: 1, paddingHorizontal: 12 },
  sectionTitle: { height: 48, justifyContent: 'center', paddingHorizontal: 4 },
  row: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    backgroundColor: color.container,
    borderColor: color.divider,
  },
  top: { borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  bottom: { borderBottomLeftRadius: 8, borderBottomRightRadius: 8 },
  button: { width: 20, height: 20, resizeMode: 'contain' },
  name: { flex: 1, marginHorizontal: 12, fontSize: 15, color: color.textPrimary },
  handle: { width: 20, height: 20, resizeMode: 'contain' },
  previewTitle: {
    fontSize: 12,
    lineHeight: 16,
    marginVertical: 8,
    textAlign: 'center',
    color: color.textSecondary,
  },
  preview: {
    height: 48,
    flexDirection: 'row',
    borderColor: color.divider,
    borderTopWidth: appStyles.cssSize.minSize,
  },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  note: { fontSize: 14, color: color.textSecondary },
  faint: { color: color.textFive },
  accent: { color: color.primary },
});
