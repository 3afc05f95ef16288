/*
 * Puts the controls of the kit on one page and ties them together by a few states, so that using
 * one shows its effect on others. The controls hold no value of their own here: each gets it from
 * the state and reports changes back through a setter.
 */
import { Checkbox } from '@app/components/kit/Checkbox';
import { LinearGradient } from '@app/components/kit/LinearGradient';
import { ProgressCircle } from '@app/components/kit/ProgressCircle';
import { SearchField } from '@app/components/kit/SearchField';
import { SegmentedControl } from '@app/components/kit/SegmentedControl';
import { Slider } from '@app/components/kit/Slider';
import { Switch } from '@app/components/kit/Switch';
import { appStyles } from '@app/services/theme';
import { useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';
import { DemoPage } from './parts';

export function ControlsDemo() {
  const { color } = appStyles;
  // Shared by two switches and two checkboxes. The second switch shows the opposite and therefore
  // turns its value round again before storing it; the square checkbox has no handler and merely
  // follows.
  const [on, setOn] = useState(true);
  // Runs from 0 to 100 in steps of 10. The circle wants a fraction, so 40 is passed to it as 0.4
  // while its label says 40%.
  const [part, setPart] = useState(40);
  const [tab, setTab] = useState(0);
  const [words, setWords] = useState('岚峰');
  // Without `as const` the two texts would widen to `string`, which the style types do not accept.
  const row = { flexDirection: 'row' as const, alignItems: 'center' as const, gap: 16, paddingVertical: 6 };
  const text = { color: color.textPrimary };
  return (
    <DemoPage title="控件">
      <SearchField value={words} onChangeText={setWords} placeholder="搜索同事、部门" />
      <View style={row}>
        <Switch label="开关" value={on} onValueChange={setOn} />
        <Switch label="另一个" value={!on} onValueChange={(value) => setOn(!value)} />
        <Switch label="不可用" value disabled />
      </View>
      <View style={row}>
        <Checkbox checked={on} onChange={setOn}>
          记住密码
        </Checkbox>
        <Checkbox square checked={!on}>
          全选
        </Checkbox>
      </View>
      <Slider value={part} minimumValue={0} maximumValue={100} step={10} onValueChange={setPart} />
      <Text testID="slider" style={text}>
        {part}
      </Text>
      <SegmentedControl values={['日程', '任务', '会议']} selectedIndex={tab} onChange={setTab} />
      <View style={row}>
        <ProgressCircle progress={part / 100} size={56} thickness={5}>
          <Text style={text}>{part}%</Text>
        </ProgressCircle>
        <ProgressCircle progress={0} />
        <ActivityIndicator color={color.primary} size="large" />
      </View>
      <LinearGradient
        colors={['#FFDF31', '#F2A21D']}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={{ height: 44, borderRadius: 8, justifyContent: 'center', paddingHorizontal: 16 }}
      >
        <Text style={{ color: '#fff', fontWeight: '600' }}>每日目标</Text>
      </LinearGradient>
    </DemoPage>
  );
}
