import { tapAt } from '@tests/kit/hand';
import { show } from '@tests/kit/show';
import { useState } from 'react';
import { Text, TouchableOpacity, View } from 'react-native';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { FlatList } from './FlatList';

const passed = (time: number) => new Promise((over) => setTimeout(over, time));

function Reminders() {
  const [reminders, setReminders] = useState(['打卡', '会议', '计划', '会务'].map((code) => ({ code })));
  const [presses, setPresses] = useState(0);
  return (
    <View style={{ height: 400 }}>
      <TouchableOpacity
        aria-label={`赞 ${presses}`}
        aria-pressed={presses % 2 === 1}
        style={{ height: 50 }}
        onPress={() => setPresses(presses + 1)}
      >
        <Text testID="presses">{presses}</Text>
      </TouchableOpacity>
      <FlatList
        data={reminders}
        renderItem={({ item }) => (
          <TouchableOpacity
            testID="reminder"
            style={{ height: 50 }}
            onPress={() => setReminders(reminders.filter((each) => each !== item))}
          >
            <Text>{item.code}</Text>
          </TouchableOpacity>
        )}
      />
    </View>
  );
}

test('a tap too many reaches neither the row that moved up nor those below it; one that was aimed does', async () => {
  await show(<Reminders />);
  const left = () =>
    page
      .getByTestId('reminder')
      .elements()
      .map((row) => row.textContent)
      .join();
  await expect.poll(left).toBe('打卡,会议,计划,会务');
  const start = performance.now();
  tapAt(100, 75, start);
  await expect.poll(left).toBe('会议,计划,会务');
  tapAt(100, 75, start + 440);
  tapAt(100, 125, start + 100);
  await passed(300);
  expect(left()).toBe('会议,计划,会务');
  tapAt(100, 75, performance.now() + 500);
  await expect.poll(left).toBe('计划,会务');
});

test('one button is pressed as often as one likes', async () => {
  await show(<Reminders />);
  const start = performance.now();
  for (const time of [0, 90, 180, 270]) {
    tapAt(100, 25, start + time);
    await passed(30);
  }
  await expect.element(page.getByTestId('presses')).toHaveTextContent('4');
});
