/*
 * Opens pop-ups of several kinds from a page of buttons. The buttons call methods on one of two
 * `TipsPopup` refs, and the callbacks handed over with some of these calls write the answer into
 * the text at the top.
 */
import { TipsPopup } from '@app/components/tips';
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { DemoButton, DemoPage } from './parts';

export function TipsDemo() {
  // A ref is null until its pop-up is mounted, hence the `?.` in the handlers.
  const tips = useRef<TipsPopup>(null);
  // A pop-up of its own for the question with a text field: its `ok` callback takes the typed
  // reason as an argument.
  const asking = useRef<TipsPopup>(null);
  // Each answer replaces the one before. The three-button pop-up only closes and leaves this text
  // as it was.
  const [said, say] = useState('—');
  return (
    <View style={{ flex: 1 }}>
      <DemoPage title="页内提示">
        <Text testID="said">{said}</Text>
        <DemoButton
          text="警示"
          onPress={() => tips.current?.alert(...Array.from({ length: 12 }, (_, at) => `第${at + 1}行`))}
        />
        <DemoButton
          text="提示"
          onPress={() => tips.current?.tip({ content: ['打卡成功', '', '祝您工作愉快'] })}
        />
        <DemoButton
          text="确认"
          onPress={() =>
            tips.current?.confirm({
              title: '删除预订',
              content: '删除后会议室将释放给其他同事',
              ok: { text: '删除', callback: () => say('删除') },
              cancel: { text: '保留', callback: () => say('保留') },
            })
          }
        />
        <DemoButton
          text="三个按钮"
          onPress={() =>
            tips.current?.pop({
              title: '选择',
              content: '请选择一种方式',
              btns: ['拍照', '相册', '取消'].map((text) => ({ text, callback: () => tips.current?.close() })),
            })
          }
        />
        <DemoButton
          text="填写原因"
          onPress={() =>
            asking.current?.confirm({ title: '驳回', ok: { callback: (reason) => say(`原因：${reason}`) } })
          }
        />
      </DemoPage>
      <TipsPopup ref={tips} isOverlayClickClose={false} />
      <TipsPopup ref={asking} textInputStatus={1} placeholder="请输入驳回原因" />
    </View>
  );
}
