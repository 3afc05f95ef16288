/*
 * Shows fixed instructions for writing names: the rules in order, then a captioned picture for
 * each sample document. The content comes from the two tables at the top, and render only fits the
 * pictures to the window.
 */
import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { Fragment } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

/**
 * The numbers are part of the texts, so a rule put in between shifts those after it. Each text is
 * also its React key and must not occur twice.
 */
const rules = [
  '1. 必须用英文字母填写，并确保与乘机所持证件一致。',
  '2. 英文姓名：若持护照乘机，必须按照护照显示区分姓与名， Middle name填写在Given name（名）栏中，不区分大小写。 如joe jerad/potter，在Surname（姓）处输入potter， 在Given name（名）处输入joe jerad。 姓名中有特殊符号".""-"等： 在"Surname"中, 可不用输入； 在"Given name"中用空格代替。例如："jame.MC/Black.S-A "， 在Surname（姓）中输入BlackSA ，在Given name（名）中输入为"jame MC"。',
];

/**
 * Caption, key in this.Images, and width divided by height. The const assertion keeps the keys
 * literal, so that the lookup in Images is type checked.
 */
const samples = [
  ['老版护照', 'ic_travelOldPassport', 342 / 331],
  ['新版护照', 'ic_travelNewPassport', 343 / 283],
  ['港澳台通行证', 'ic_travelHKPass', 342 / 276],
  ['台湾通行证', 'ic_travelTaiwanPass', 342 / 284],
  ['台胞证', 'ic_travelTaiwanesePass', 343 / 293],
] as const;

/** How the names of travellers are written, with where they stand on their papers. */
export class TravelInputRulePage extends BasePage<'travelApplication'> {
  render() {
    // Takes off the padding of 16 on either side. In a window of 375 the pictures are 343 wide,
    // and the ratio 343 / 283 makes the second one 283 high.
    const width = this.windowWidth - 32;
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '姓名填写说明' })}
        <ScrollView style={{ flex: 1 }} contentContainerStyle={{ padding: 16, paddingBottom: 20 }}>
          <Text style={styles.large}>填写说明</Text>
          {rules.map((rule) => (
            <Text key={rule} style={styles.rule}>
              {rule}
            </Text>
          ))}
          {samples.map(([caption, name, ratio]) => (
            <Fragment key={name}>
              <Text style={[styles.large, { marginTop: 40, marginBottom: 20 }]}>{caption}</Text>
              <Image source={this.Images[name].source} style={{ width, height: width / ratio }} />
            </Fragment>
          ))}
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  large: { fontSize: 18, lineHeight: 28, color: color.textPrimary },
  rule: { marginTop: 8, fontSize: 14, lineHeight: 22, color: color.textPrimary },
  page: { flex: 1, backgroundColor: color.container },
});
