import { PopupPage } from '@app/components/kit/PopupPage';
import { color } from '@app/services/theme';
import type { RefObject } from 'react';
import { Dimensions, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

const names = [
  ...['读书', '做今日计划', '坐下思考', '记录时间分配', '设定目标'],
  ...['写日记', '今日总结', '练习新技能', '练习新语言', '阅读'],
  ...['清查邮件', '开会', '休息一下', '写待办事项', '步行'],
];

interface GoalLibraryProps {
  sheet: RefObject<PopupPage | null>;
  onPick: (name: string) => void;
}

/** Names for goals that many people have. */
export const GoalLibrary = ({ sheet, onPick }: GoalLibraryProps) => (
  <PopupPage ref={sheet} animateType="bottomup" height={Math.floor(Dimensions.get('window').height * 0.65)}>
    <Text style={styles.heading}>目标库</Text>
    <ScrollView contentContainerStyle={styles.names}>
      {names.map((name) => (
        <View key={name} style={styles.cell}>
          <TouchableOpacity
            role="button"
            style={styles.button}
            onPress={() => {
              onPick(name);
              sheet.current?.dismiss();
            }}
          >
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </TouchableOpacity>
        </View>
      ))}
    </ScrollView>
  </PopupPage>
);

const styles = StyleSheet.create({
  heading: {
    paddingTop: 20,
    paddingBottom: 12,
    fontSize: 17,
    lineHeight: 24,
    fontWeight: 'bold',
    textAlign: 'center',
    color: color.textPrimary,
  },
  names: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 10, paddingBottom: 24 },
  cell: { width: '33.33%', padding: 6 },
  button: {
    minHeight: 40,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: color.primary,
    alignItems: 'center',
    justifyContent: 'center',
  },
  name: { fontSize: 14, color: color.primary },
});
