import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { type NativeScrollEvent, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ruleSections } from './ruleTexts';

/** The rules on leave, to read. */
export class VacationRuleIntroduction extends BasePage<'vacation', {}, { showScrollImage: boolean }> {
  state = { showScrollImage: false };
  private view = createRef<ScrollView>();

  private scrolled = ({ contentOffset }: NativeScrollEvent) => {
    const isFarDown = contentOffset.y > 2 * (this.windowHeight - globals.navHeight);
    if (isFarDown !== this.state.showScrollImage) this.setState({ showScrollImage: isFarDown });
  };

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '请休假规范说明' })}
        <ScrollView
          ref={this.view}
          style={{ flex: 1 }}
          scrollEventThrottle={200}
          onScroll={({ nativeEvent }) => this.scrolled(nativeEvent)}
        >
          {ruleSections.map(([title, items]) => (
            <View key={title}>
              <Text role="heading" aria-level={2} style={styles.title}>
                {title}
              </Text>
              <View style={styles.items}>
                {items.map((item) => (
                  <Text key={item} style={styles.item}>
                    {item}
                  </Text>
                ))}
              </View>
            </View>
          ))}
        </ScrollView>
        {this.state.showScrollImage && (
          <TouchableOpacity
            role="button"
            aria-label="回到顶部"
            style={styles.top}
            onPress={() => this.view.current?.scrollTo({ y: 0, animated: true })}
          >
            <Image source={this.Images.scrollTop_icon.source} style={styles.arrow} />
          </TouchableOpacity>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  title: {
    paddingLeft: 16,
    fontSize: 15,
    lineHeight: 44,
    fontWeight: 'bold',
    color: color.container,
    backgroundColor: color.primary,
  },
  items: { paddingHorizontal: 16, paddingVertical: 15, gap: 8 },
  item: { fontSize: 15, lineHeight: 24, color: color.textPrimary },
  top: { position: 'absolute', right: 16, bottom: 50 },
  arrow: { width: 44, height: 44 },
  page: { flex: 1, backgroundColor: color.container },
});
