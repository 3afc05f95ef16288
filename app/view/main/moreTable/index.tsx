import { PlainPage } from '@app/components/base/PlainPage';
import { PopupPage } from '@app/components/kit/PopupPage';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { TabBarModuleItem } from '../host/globals';
import { ModuleCell } from './ModuleCell';

interface MoreTableModalProps {
  isShow?: boolean | 1;
  /** The tabs of the bottom bar. */
  data?: TabBarModuleItem[];
  /** The others, which the panel shows. */
  moreTabData?: TabBarModuleItem[];
}

const IN_A_ROW = 4;
const CELL = 48;

/** Panel of the tabs that are not in the bottom bar. */
export class MoreTableModal extends PlainPage<'main', MoreTableModalProps> {
  private popup = createRef<PopupPage>();
  private timer?: ReturnType<typeof setTimeout>;

  componentDidMount() {
    if (this.props.isShow) this.popup.current?.show();
  }

  componentDidUpdate({ isShow }: MoreTableModalProps) {
    if (isShow === this.props.isShow) return;
    if (this.props.isShow) this.popup.current?.show();
    else this.popup.current?.dismiss();
  }

  componentWillUnmount() {
    clearTimeout(this.timer);
  }

  /** Also called when the pop-up has gone by itself; another one may be open by then. */
  private close = () => {
    if (!this.props.isShow) return;
    globals.store.dispatch({ type: 'showModal', name: 'MoreTableModal', isShow: false });
  };

  private openModule = (item: TabBarModuleItem) => {
    const { ext, keyValue } = item.basicModule;
    if (ext && globals.myActions.hasScene(ext)) this.router.jumpToPage(ext, { keyValue, data: item });
    else this.router.jumpToPage(keyValue);
    this.close();
    // The scene is known by then, here and in the bar.
    this.timer = setTimeout(() => {
      this.forceUpdate();
      eventBus.emit('RefreshRouterTabbar');
    }, 300);
  };

  private edit = async () => {
    const { data = [], moreTabData = [] } = this.props;
    this.close();
    try {
      const { MoreTableEditModal } = await import('./MoreTableEditModal');
      globals.store.dispatch({
        type: 'showModal',
        name: 'MoreTableEditModal',
        modal: MoreTableEditModal,
        isShow: true,
        data: { tableData: data, moreTabData },
      });
    } catch {
      this.toast(this.strings.dataRequestFailed);
    }
  };

  private openSettings = () => {
    this.close();
    this.router.jumpToPage('about');
  };

  private renderModules(modules: TabBarModuleItem[]) {
    if (!modules.length) {
      return (
        <TouchableOpacity role="button" style={styles.link} onPress={this.openSettings}>
          <Text style={styles.buttonText}>底部导航更多设置</Text>
        </TouchableOpacity>
      );
    }
    // Up to four stand as close as five would, more are spread over the width.
    const places = modules.length > IN_A_ROW ? IN_A_ROW : IN_A_ROW + 1;
    const gap = Math.max(30, (this.windowWidth - 64 - CELL * places) / (places - 1));
    // A narrow phone has room for the last name, too.
    const marginLeft = Math.min(32, (this.windowWidth - CELL * IN_A_ROW - gap * (IN_A_ROW - 1)) / 2);
    return [modules.slice(0, IN_A_ROW), modules.slice(IN_A_ROW, 2 * IN_A_ROW)].map((row, at) => (
      <View key={at} style={[styles.row, { gap, marginLeft }]}>
        {row.map((item) => (
          <ModuleCell
            key={item.code ?? item.basicModule.keyValue}
            item={item}
            size={CELL}
            onPress={this.openModule}
          />
        ))}
      </View>
    ));
  }

  render() {
    const { kDefine } = appStyles;
    return (
      <PopupPage
        ref={this.popup}
        animateType="bottomup"
        height={(2 * (this.windowWidth - 240)) / 4 + 152}
        style={[styles.panel, { marginBottom: kDefine.IsIphoneX ? 82 : 48 }]}
        dismissCallBack={this.close}
      >
        <View style={styles.header}>
          <Text style={styles.title}>更多</Text>
          <TouchableOpacity role="button" hitSlop={12} onPress={this.edit}>
            <Text style={styles.buttonText}>编辑</Text>
          </TouchableOpacity>
        </View>
        {this.renderModules(this.props.moreTabData ?? [])}
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  panel: { borderTopLeftRadius: 12, borderTopRightRadius: 12 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 48,
    paddingHorizontal: 16,
  },
  title: { fontSize: 16, fontWeight: 'bold', color: color.colorMoreTable },
  link: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  row: { flexDirection: 'row', marginBottom: 10 },
  buttonText: { fontSize: 14, color: color.primary },
});
