/*
 * Share sheets with different props, each behind a button of its own, and one more button that
 * opens an attachment. All sheets share the same card of title, summary and page address, so what
 * differs between them comes from their other props.
 */
import { openAccessoryFile } from '@app/components/attachments';
import { ShareSheet, type ShareSheetProps } from '@app/components/share';
import { createRef } from 'react';
import { Text, View } from 'react-native';
import { DemoButton, DemoPage } from './parts';
import { Scenes } from './Scenes';

const card = {
  Name: '岚峰集团2026年度工作总结与下一年度重点工作部署会议纪要（征求意见稿）',
  Summary: '各单位请于本周五前反馈',
  PageUrl: 'https://share.lanfeng.example/notes/7',
};

/**
 * name is taken out for the button and does not reach ShareSheet. The remaining props are spread
 * after the card, so a sheet can replace a part of it.
 */
function Sheet({ name, ...props }: ShareSheetProps & { name: string }) {
  const sheet = createRef<ShareSheet>();
  return (
    <>
      <DemoButton text={name} onPress={() => sheet.current?.show()} />
      <ShareSheet ref={sheet} {...card} {...props} />
    </>
  );
}

/**
 * The variants run from a web page with a logo, through one with wechatCircle and one without any
 * extra props, to a sheet with its own title and views. 附件 passes a png address with the name
 * plan.docx, so the name and the address disagree on the file type.
 */
const Sheets = () => (
  <View style={{ flex: 1 }}>
    <DemoPage title="分享">
      <Sheet
        name="网页"
        shareMenuType={1}
        shareDelvarineChat={() => {}}
        logoURL="https://share.lanfeng.example/a.png"
      />
      <Sheet name="年度报告" wechatCircle shareDelvarineChat={() => {}} />
      <Sheet name="发票抬头" />
      <Sheet name="自定义" title="保存至" customShareViews={[<Text key="mail">邮箱</Text>]} />
      <DemoButton
        text="附件"
        onPress={() => openAccessoryFile({ url: '/images/common/logo_small.png', name: 'plan.docx' })}
      />
    </DemoPage>
  </View>
);

export const ShareDemo = () => <Scenes first={Sheets} />;
