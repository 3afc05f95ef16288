import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { FormTextInput } from './FormTextInput';

const Logo = ({ name }: { name: string }) => (
  <Image source={{ uri: `/images/common/${name}.png` }} style={{ width: 20, height: 20 }} />
);

/** Buttons with pictures, and fields. */
export function CalvexDemo() {
  const [isOn, setOn] = useState(true);
  const held = useRef(['', '', '']).current;
  const toggle = () => setOn(!isOn);
  const field = (at: number) => ({
    value: held[at],
    onChange: (text: string) => {
      held[at] = text;
    },
  });
  const logo = <Logo name={isOn ? 'logo_small' : 'icon_plus_solid'} />;
  return (
    <ScrollView style={styles.page}>
      <Text style={styles.caption}>按钮</Text>
      <TouchableOpacity role="button" style={[styles.button, styles.sized, styles.filled]} onPress={toggle}>
        <View style={[styles.framed, { flexDirection: 'row' }]}>
          <Logo name="logo_small" />
          <Text style={styles.text}>我是测试文字</Text>
          <Logo name="logo_small" />
        </View>
      </TouchableOpacity>
      <TouchableOpacity role="button" style={[styles.button, styles.filled]} onPress={toggle}>
        <View style={styles.framed}>
          {logo}
          <Text style={styles.text}>{isOn ? '点击切换文字或者图片' : '现在是切换了'}</Text>
          {logo}
        </View>
      </TouchableOpacity>
      <TouchableOpacity role="button" style={[styles.button, styles.large, styles.filled]} onPress={toggle}>
        <Text style={styles.text}>项目定制大按钮</Text>
      </TouchableOpacity>
      <TouchableOpacity role="button" disabled style={[styles.button, styles.sized, styles.framed]}>
        <Text style={{ color: 'red' }}>禁用按钮</Text>
      </TouchableOpacity>
      <Text style={styles.caption}>输入框</Text>
      <FormTextInput required placeholder="必填标记" {...field(0)} />
      <FormTextInput editable={false} label="姓名" placeholder="禁用" {...field(1)} />
      <FormTextInput mode="TextArea" label="详细地址" placeholder="高度自适应文本域" {...field(2)} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  caption: { paddingHorizontal: 16, fontSize: 14, lineHeight: 44, color: color.textPrimary },
  button: { marginTop: 20, alignSelf: 'center', alignItems: 'center', justifyContent: 'center' },
  sized: { width: 200, height: 50 },
  large: { width: '90%', height: 48, borderRadius: 4 },
  filled: { backgroundColor: color.primary },
  framed: { borderWidth: 1, borderColor: 'black', alignItems: 'center' },
  text: { fontSize: 20, color: color.textPureWhite },
});
