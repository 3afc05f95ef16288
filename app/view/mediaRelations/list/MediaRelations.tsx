import { BasePage, tracked } from '@app/components/base';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { boldTitle } from '../look';

const scan = { scenes: 'addResources', title: '新增联系人' };

/** The three ways into the library of press contacts. */
class Entry extends BasePage<'mediaRelations'> {
  private renderWay = (title: string, ground: string, scene: string, params?: object) => (
    <TouchableOpacity
      role="button"
      style={[styles.way, { backgroundColor: ground }]}
      onPress={() => this.router.jumpToPage(scene, params)}
    >
      <Text style={styles.text}>{title}</Text>
    </TouchableOpacity>
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '媒体资源库', titleStyle: boldTitle })}
        <View style={styles.ways}>
          {this.renderWay('媒体维护', '#3A7BD5', 'mediaRelationsDetails')}
          {this.renderWay('手动录入', '#D87A2E', 'addResources')}
          {this.renderWay('扫描录入', '#2A8F77', 'ScanCodeOCRPage', scan)}
        </View>
      </View>
    );
  }
}

export const MediaRelations = tracked(trackEventNames.Track_MediaRelationsList, Entry);

const styles = StyleSheet.create({
  ways: { padding: 16, gap: 16 },
  way: { minHeight: 120, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 20, fontWeight: 'bold', color: color.textPureWhite },
});
