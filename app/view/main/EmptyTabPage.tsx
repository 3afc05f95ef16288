import { BasePage } from '@app/components/base';
import { appStyles } from '@app/services/theme';
import { Text, View } from 'react-native';

/** A main tab whose page is not part of this version. */
export class EmptyTabPage extends BasePage<'main'> {
  render() {
    const { color } = appStyles;
    return (
      <View style={{ flex: 1, backgroundColor: color.background, ...appStyles.center }}>
        <Text style={{ color: color.textSecondary }}>暂无内容</Text>
      </View>
    );
  }
}
