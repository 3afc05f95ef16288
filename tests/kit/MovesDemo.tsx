/*
 * Two screens for controls that are moved by hand. The first puts a carousel, swipe rows, an
 * action sheet and a text prompt on one page and writes what each reports into a single line of
 * text. The second shows three sortable lists: one with a locked row, one dragged by a handle and
 * one laid out as a grid. The first and the last of these print the key order they report, which
 * makes the result of a drag readable.
 */
import { actionSheet } from '@app/components/kit/actionSheet';
import { Carousel } from '@app/components/kit/Carousel';
import { DragHandle } from '@app/components/kit/DragHandle';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { prompt } from '@app/components/kit/prompt';
import { Sortable } from '@app/components/kit/Sortable';
import { SwipeRow } from '@app/components/kit/SwipeRow';
import { appStyles } from '@app/services/theme';
import { useState } from 'react';
import { Text, TouchableOpacity, View } from 'react-native';
import { DemoButton, DemoPage } from './parts';

/**
 * A ground colour and a title for each page; as const fixes every entry as such a pair. The title
 * is also the React key, so titles must differ.
 */
const PAGES = [
  ['#1787F5', '春季运动会报名'],
  ['#55CC3D', '新员工入职指引'],
  ['#FF9500', '安全生产月'],
] as const;

export function MovesDemo({ autoplay }: { autoplay?: number }) {
  // Shared by all the controls below, so the latest report wins and a page turn can replace the
  // words of a swipe row. The carousel's background function gets a page counted from zero: page 0
  // reads 第1页.
  const [said, say] = useState('—');
  const { color } = appStyles;
  // Each swipe row has two touch areas: the front reports 打开 and the hidden one 删除, which lies to
  // the right and opens by 70. The action sheet's indexes count from zero into its options, so 1
  // marks 删除任务 as destructive, 2 marks 取消 as cancel, and choosing 删除任务 reads 选择1. Reordering the
  // options means changing both indexes.
  return (
    <DemoPage title="滑动">
      <Carousel
        style={{ height: 140, borderRadius: 10 }}
        autoplay={autoplay}
        background={(page) => say(`第${page + 1}页`)}
      >
        {PAGES.map(([ground, title]) => (
          <View key={title} style={{ flex: 1, backgroundColor: ground, justifyContent: 'center' }}>
            <Text style={{ color: '#fff', fontSize: 20, textAlign: 'center' }}>{title}</Text>
          </View>
        ))}
      </Carousel>
      <Text testID="said" style={{ color: color.textPrimary }}>
        {said}
      </Text>
      {['周会纪要', '出差行程'].map((note) => (
        <SwipeRow
          key={note}
          rightOpenValue={-70}
          hidden={
            <TouchableOpacity
              onPress={() => say(`删除${note}`)}
              style={{ flex: 1, backgroundColor: '#FF4C4C', justifyContent: 'center' }}
            >
              <Text style={{ color: '#fff', textAlign: 'center' }}>删除</Text>
            </TouchableOpacity>
          }
        >
          <TouchableOpacity
            onPress={() => say(`打开${note}`)}
            style={{ height: 56, justifyContent: 'center' }}
          >
            <Text style={{ marginLeft: 16, color: color.textPrimary }}>{note}</Text>
          </TouchableOpacity>
        </SwipeRow>
      ))}
      <DemoButton
        text="操作菜单"
        onPress={() =>
          actionSheet(
            {
              title: '还有执行人未完成任务，仍要将任务关闭吗？',
              options: ['完成并关闭', '删除任务', '取消'],
              destructiveButtonIndex: 1,
              cancelButtonIndex: 2,
            },
            (index) => say(`选择${index}`),
          )
        }
      />
      <DemoButton
        text="输入框"
        onPress={() =>
          prompt('重命名', '请输入录音名称', (name) => say(`名称${name}`), 'default', '', ['录音名称'])
        }
      />
    </DemoPage>
  );
}

/**
 * The names serve as keys as well, so they must be unique. 更多 is compared by its text both to lock
 * the row and to colour it, so renaming it here alone would turn it into an ordinary row.
 */
const MODULES = ['工作台', '消息', '通讯录', '更多', '资讯', '邮箱', '备忘录'];

/** A list across whose locked divider rows can be dragged, a list with handles, and a grid. */
export function SortDemo() {
  const { color } = appStyles;
  // Holds the keys of the first list joined by spaces, and stays empty until that list reports an
  // order.
  const [order, setOrder] = useState('');
  // Filled by the grid from onRelease, where the first list uses onOrderChange.
  const [apps, setApps] = useState('');
  // The object is built outside a style prop, where 'row' and 'center' would widen to string and
  // no longer fit the style type. as const keeps them literal.
  const row = {
    height: 48,
    flexDirection: 'row' as const,
    alignItems: 'center' as const,
    paddingHorizontal: 16,
  };
  // The first list passes its top position through limit, which stops it at zero: -20 becomes 0
  // and 35 stays 35. The second list takes the three modules before 更多 and moves by the ≡ handle,
  // because byHandle is set. The grid has four columns, so the seven modules fill one line of four
  // and one of three.
  return (
    <PullScrollView style={{ flex: 1 }} contentContainerStyle={{ padding: 12, paddingTop: 40, gap: 12 }}>
      <Text testID="order">{order}</Text>
      <Sortable
        data={MODULES}
        keyOf={(name) => name}
        isLocked={(name) => name === '更多'}
        limit={(_, top) => Math.max(0, top)}
        onOrderChange={(keys) => setOrder(keys.join(' '))}
        renderRow={({ item, index, active }) => (
          <View style={[row, { backgroundColor: item === '更多' ? color.background : color.container }]}>
            <Text style={{ color: active ? color.primary : color.textPrimary }}>
              {index + 1} {item}
            </Text>
          </View>
        )}
      />
      <Sortable
        byHandle
        data={MODULES.slice(0, 3)}
        renderRow={({ item }) => (
          <View style={[row, { backgroundColor: color.container, justifyContent: 'space-between' }]}>
            <Text style={{ color: color.textPrimary }}>{item}</Text>
            <DragHandle style={{ padding: 12 }}>
              <Text testID={`handle-${item}`} style={{ color: color.textSecondary }}>
                ≡
              </Text>
            </DragHandle>
          </View>
        )}
      />
      <Text testID="apps">{apps}</Text>
      <Sortable
        columns={4}
        data={MODULES}
        keyOf={(name) => name}
        onRelease={(_, keys) => setApps(keys.join(' '))}
        renderRow={({ item }) => (
          <View
            style={{
              height: 70,
              margin: 4,
              borderRadius: 8,
              backgroundColor: color.container,
              justifyContent: 'center',
            }}
          >
            <Text testID={`app-${item}`} style={{ textAlign: 'center', color: color.textPrimary }}>
              {item}
            </Text>
          </View>
        )}
      />
    </PullScrollView>
  );
}
