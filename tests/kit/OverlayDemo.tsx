/*
 * One page opens toasts, alerts, popups and modals from buttons. The overlays are driven in three
 * ways: toasts and alerts by a function call, the two popups through refs with show(), and the
 * modals and the dialog by a visible flag taken from state. Answers to the first alert and the
 * closing of a popup are written into the text tagged said.
 */
import { alert } from '@app/components/kit/alert';
import { DialogModal } from '@app/components/kit/DialogModal';
import { Modal } from '@app/components/kit/Modal';
import { PopupPage } from '@app/components/kit/PopupPage';
import { infoToast, loadingToast } from '@app/components/kit/toast';
import { appStyles } from '@app/services/theme';
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { DemoButton, DemoPage } from './parts';

export function OverlayDemo() {
  // The popups keep their own visibility, so the page holds just a ref to each and calls show().
  // The optional call does nothing while a popup is not mounted.
  const middle = useRef<PopupPage>(null);
  const bottom = useRef<PopupPage>(null);
  // Changed by the first alert and by the popups' dismissCallBack. The alert with three buttons
  // passes no handlers, so its answer leaves this text as it was.
  const [said, say] = useState('—');
  // A single value for three layers, so at most one of them is visible: opening dialog makes the
  // tests for fade and slide false. The popups are not part of it.
  const [open, setOpen] = useState<'none' | 'fade' | 'slide' | 'dialog'>('none');
  // Used by the close requests of both modals, the button on the sliding page, and the dialog's
  // onClose and footer. Without it a layer would stay, since nothing else sets the state back to
  // none.
  const close = () => setOpen('none');
  const text = { color: appStyles.color.textPrimary, fontSize: 16, padding: 24 };
  // The middle popup has a button that shows the bottom one without dismissing itself, so one
  // popup can be opened from within another. Each has its own closing text, which tells which of
  // them was dismissed.
  return (
    <DemoPage title="弹出层">
      <Text testID="said" style={text}>
        {said}
      </Text>
      <DemoButton text="提示" onPress={() => infoToast('已保存到草稿箱', 2)} />
      <DemoButton
        text="加载提示"
        onPress={() => {
          // loadingToast returns the function that hides it. Each press keeps its own one for its
          // timer, so the toast goes after 1.5 seconds without a shared variable.
          const hide = loadingToast();
          setTimeout(hide, 1500);
        }}
      />
      <DemoButton
        text="确认框"
        onPress={() =>
          alert('温馨提示', '是否放弃本次编辑？放弃后已填写的内容不会保留。', [
            { text: '取消', style: 'cancel', onPress: () => say('取消') },
            { text: '放弃', onPress: () => say('放弃') },
          ])
        }
      />
      <DemoButton
        text="三个按钮"
        onPress={() =>
          alert('选择保存方式', null, [
            { text: '保存到手机' },
            { text: '删除', style: 'destructive' },
            { text: '取消', style: 'cancel' },
          ])
        }
      />
      <DemoButton text="中间弹窗" onPress={() => middle.current?.show()} />
      <DemoButton text="底部弹窗" onPress={() => bottom.current?.show()} />
      <DemoButton text="淡入" onPress={() => setOpen('fade')} />
      <DemoButton text="滑入" onPress={() => setOpen('slide')} />
      <DemoButton text="对话框" onPress={() => setOpen('dialog')} />
      <PopupPage ref={middle} width={280} height={180} dismissCallBack={() => say('中间已关闭')}>
        <Text style={text}>中间的弹窗</Text>
        <DemoButton text="再弹一个" onPress={() => bottom.current?.show()} />
      </PopupPage>
      <PopupPage ref={bottom} animateType="bottomup" height={260} dismissCallBack={() => say('底部已关闭')}>
        <Text style={text}>底部的弹窗</Text>
      </PopupPage>
      <Modal visible={open === 'fade'} transparent animationType="fade" onRequestClose={close}>
        <View style={{ flex: 1, justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.7)' }}>
          <Text style={[text, { color: '#fff', textAlign: 'center' }]}>淡入的全屏层</Text>
        </View>
      </Modal>
      <Modal visible={open === 'slide'} animationType="slide" onRequestClose={close}>
        <Text style={[text, { paddingTop: 80 }]}>滑入的全屏页</Text>
        <DemoButton text="关闭" onPress={close} />
      </Modal>
      <DialogModal
        visible={open === 'dialog'}
        title="版本更新"
        closable
        maskClosable
        onClose={close}
        footer={[{ text: '立即更新', onPress: close }]}
      >
        <Text style={{ color: appStyles.color.textFive, lineHeight: 22 }}>
          1. 修复已知问题{'\n'}2. 优化使用体验
        </Text>
      </DialogModal>
    </DemoPage>
  );
}
