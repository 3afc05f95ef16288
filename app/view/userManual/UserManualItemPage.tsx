/*
 * Looks up a feature by pageName in manualSectionTable and draws its sections one below the other,
 * with numbered sentences and their pictures. A key that the table lacks leaves the body empty
 * under the title bar.
 */
import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { type ManualSection, type ManualStep, manualSectionTable, screenshot } from './sections';

interface Params {
  title?: string;
  /** Key of the feature. */
  pageName?: string;
}

/**
 * Taken off the window's width for a picture: a window of 360 gives 300, and the aspect ratio then
 * makes the picture about 533 high.
 */
const BESIDE = 60;

/** How one feature is used, step by step. */
export class UserManualItemPage extends BasePage<'userManualItem', Params> {
  /**
   * The number is the step's place in its section, so a step without a name shows no number but
   * still uses one up.
   */
  private renderStep = ({ name, images }: ManualStep, at: number) => (
    <View key={at}>
      {!!name && <Text style={styles.step}>{`${at + 1}.${name}`}</Text>}
      {images.map((key) => (
        <Image
          key={key}
          source={screenshot(key)}
          style={[styles.picture, { width: this.windowWidth - BESIDE }]}
        />
      ))}
    </View>
  );

  /**
   * The title serves as the key, so two sections of a feature must not share one.
   */
  private renderSection = ({ title, content }: ManualSection) => (
    <View key={title}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {content.map(this.renderStep)}
    </View>
  );

  render() {
    const { title, pageName = '' } = this.props;
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title })}
        <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.body}>
          {manualSectionTable.get(pageName)?.map(this.renderSection)}
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.container },
  body: { paddingHorizontal: 20, paddingBottom: 30 },
  title: { marginTop: 10, fontSize: 15, lineHeight: 24, color: color.textPrimary },
  step: { marginVertical: 10, fontSize: 14, lineHeight: 20, color: color.textSecondary },
  picture: {
    // All of them are drawn in this shape.
    aspectRatio: 360 / 640,
    marginVertical: 10,
    alignSelf: 'center',
    borderWidth: 1,
    borderRadius: 10,
    borderColor: color.textPrimary,
  },
});
