import { finger, mouse } from '@tests/kit/hand';
import { show } from '@tests/kit/show';
import { Pressable, Text, TouchableOpacity, View } from 'react-native';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { ScaledText, TextScale } from './scaledText';

test.each([
  ['a row gets a tint', 300, undefined, '1', 'rgba(127, 127, 127, 0.16)'],
  ['a small thing fades a little', 60, undefined, '0.65', 'rgba(0, 0, 0, 0)'],
  ['what names an opacity gets it', 300, 0.8, '0.8', 'rgba(0, 0, 0, 0)'],
])('under the finger %s, and no longer after it', async (_, width, activeOpacity, opacity, tint) => {
  await show(
    <TouchableOpacity testID="touched" activeOpacity={activeOpacity} style={{ width, height: 44 }}>
      <Text>报销单</Text>
    </TouchableOpacity>,
  );
  const element = page.getByTestId('touched').element();
  const look = () => [
    getComputedStyle(element).opacity,
    getComputedStyle(element, '::after').backgroundColor,
  ];
  let held: string[] = [];
  await finger.drag(element, { steps: 0, rest: 150 }, () => {
    held = look();
  });
  expect(held).toEqual([opacity, tint]);
  await expect.poll(look).toEqual(['1', 'rgba(0, 0, 0, 0)']);
});

test.each([
  ['TouchableOpacity', TouchableOpacity],
  ['Pressable', Pressable],
])('%s is pressed beside it, too, as far as its page says', async (_, Touchable) => {
  const pressed = vi.fn();
  await show(
    <View style={{ padding: 50 }}>
      <Touchable
        testID="small"
        hitSlop={{ left: 20, top: 12 }}
        onPress={pressed}
        style={{ width: 20, height: 20 }}
      >
        <Text>改</Text>
      </Touchable>
    </View>,
  );
  const small = page.getByTestId('small').element();
  // A mouse hits exactly; for a finger the browser looks around for something to press.
  const press = (x: number, y: number) => mouse.drag(small, { steps: 0, from: { x, y } });
  await press(-18, 10);
  await press(10, -10);
  await press(10, 10);
  expect(pressed).toHaveBeenCalledTimes(3);
  await press(23, 10);
  await press(-23, 10);
  expect(pressed).toHaveBeenCalledTimes(3);
});

test.each(['button', 'tab', 'switch', undefined] as const)(
  'space and Enter press a %s once',
  async (role) => {
    const pressed = vi.fn();
    await show(
      <TouchableOpacity testID="pressed" role={role} onPress={pressed}>
        <Text>发送</Text>
      </TouchableOpacity>,
    );
    (page.getByTestId('pressed').element() as HTMLElement).focus();
    await userEvent.keyboard(' ');
    expect(pressed).toHaveBeenCalledTimes(1);
    await userEvent.keyboard('{Enter}');
    expect(pressed).toHaveBeenCalledTimes(2);
  },
);

test('texts follow the size that the user wants, but for those that keep theirs', async () => {
  await show(
    <TextScale value={{ scale: 1.3, isWithin: false }}>
      <ScaledText style={{ fontSize: 10, lineHeight: 22 }}>
        外<ScaledText>内</ScaledText>
        <ScaledText style={{ fontSize: 20 }}>大</ScaledText>
      </ScaledText>
      <ScaledText>无</ScaledText>
      <ScaledText allowFontScaling={false} style={{ fontSize: 10 }}>
        定<ScaledText style={{ fontSize: 20 }}>标</ScaledText>
      </ScaledText>
      <ScaledText maxFontSizeMultiplier={1.1} style={{ fontSize: 10 }}>
        限
      </ScaledText>
    </TextScale>,
  );
  const sizes = [...'外内大无定标限'].map((text) => {
    const { fontSize, lineHeight } = getComputedStyle(page.getByText(text).last().element());
    return [text, fontSize, lineHeight].join(' ');
  });
  expect(sizes).toEqual([
    '外 13px 29px',
    '内 13px 29px',
    '大 26px 29px',
    '无 18.2px normal',
    '定 10px normal',
    '标 20px normal',
    '限 11px normal',
  ]);
});
