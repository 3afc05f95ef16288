/*
 * A pull-to-refresh list whose state is set by hand. Buttons choose the refresh state and switch
 * between fifteen rows and none, so any state can be seen with or without data. The list's
 * requests are only written down and start no load.
 */
import { PullRefreshList, REFRESH_STATE } from '@app/components/lists/PullRefreshList';
import { appStyles } from '@app/services/theme';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { DemoButton } from './parts';

const ROWS = Array.from({ length: 15 }, (_, at) => `${at + 1}号楼交付计划`);

/** The screen's state can be chosen by name; the list only says what it asks for. */
export function PullListDemo() {
  // Keeps the name of the state and looks up its value when it is passed on. The buttons come from
  // the keys of REFRESH_STATE, so a state added there gets a button without a change here.
  const [state, setState] = useState<keyof typeof REFRESH_STATE>('Idle');
  const [filled, setFilled] = useState(true);
  // Collects H for a header request and F for a footer one, so HFF means one refresh followed by
  // two requests for more. Nothing here answers them: the list stays in its state until a button
  // is pressed.
  const [asked, ask] = useState('');
  return (
    <View style={{ flex: 1, paddingTop: 30 }}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 6 }}>
        {(Object.keys(REFRESH_STATE) as Array<keyof typeof REFRESH_STATE>).map((name) => (
          <DemoButton key={name} text={name} onPress={() => setState(name)} />
        ))}
        <DemoButton text="有无数据" onPress={() => setFilled(!filled)} />
      </View>
      <Text testID="asked">{asked}</Text>
      <PullRefreshList
        data={filled ? ROWS : []}
        refreshState={REFRESH_STATE[state]}
        onHeaderRefresh={() => ask((text) => `${text}H`)}
        onFooterRefresh={() => ask((text) => `${text}F`)}
        ListFooterComponent={<View />}
        renderItem={({ item }) => (
          <View style={{ padding: 18, backgroundColor: appStyles.color.container, marginBottom: 1 }}>
            <Text style={{ color: appStyles.color.textPrimary }}>{item}</Text>
          </View>
        )}
      />
    </View>
  );
}
