/*
 * Fills a main tab with a header and the empty view, its title looked up by the name in the props.
 */
import { BasePage } from '@app/components/base';
import { EmptyDataView } from '@app/components/lists';
import { WorkbenchHeader } from '@app/components/workbench';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';

/**
 * A name that is not listed here leaves the header's title undefined.
 */
const titles: Record<string, string> = {
  _home: '资讯',
  _memorandumA: '备忘录',
};

/** A main tab whose page is not part of this version. */
export class EmptyTabPage extends BasePage<'main'> {
  render() {
    return (
      <View style={styles.page}>
        <WorkbenchHeader title={titles[this.props.name ?? '']} />
        <EmptyDataView />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
});
