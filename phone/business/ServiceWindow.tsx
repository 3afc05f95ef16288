import { useState } from 'react';
import { PageHeader } from '../PageHeader';
import { Message, openChatPage, ownMember } from './im/ChatPage';
import type { ChatMessage } from './im/chats';
import { MessageArea } from './im/MessageArea';
import { MessageForm } from './im/MessageForm';

const robot = { id: 'service-robot', name: '智能客服' };
const agent = { id: 'service-agent', name: '人工客服' };

const answers: Record<string, string> = {
  忘记密码: '请在登录页点击“忘记密码”，通过手机号验证后即可重新设置。',
  打卡异常: '请确认已允许应用获取位置；仍有异常时，可以在“我的考勤”中提交补卡申请。',
  审批进度: '在“流程中心”的“已办”中可以查看每个流程当前的处理人。',
};
const TO_AGENT = '转人工';

function answerTo(question: string): Pick<ChatMessage, 'from' | 'text'> {
  if (question.includes('人工')) return { from: agent, text: '您好，我是人工客服，请描述您遇到的问题。' };
  const known = Object.keys(answers).find((topic) => question.includes(topic));
  return { from: robot, text: known ? answers[known] : '抱歉，我还不能回答这个问题，可以为您转接人工客服。' };
}

interface Request {
  sessionTitle?: string;
  source?: { sourceTitle?: string; sourceUrl?: string };
  robotFirst?: boolean;
  appName: string;
}

function ServiceWindow({ request, onBack }: { request: Request; onBack: () => void }) {
  const { sessionTitle, source, robotFirst, appName } = request;
  const greeting = robotFirst
    ? { from: robot, text: `您好，欢迎使用${appName || '在线客服'}，请问有什么可以帮您？` }
    : answerTo(TO_AGENT);
  const [messages, setMessages] = useState([greeting]);
  const ask = (text: string) => setMessages((all) => [...all, { from: ownMember(), text }, answerTo(text)]);

  return (
    <>
      <PageHeader title={sessionTitle || '在线客服'} onBack={onBack} />
      <MessageArea count={messages.length}>
        {source?.sourceTitle && <p className="chat-notice">咨询来源：{source.sourceTitle}</p>}
        {messages.map((message, index) => (
          <Message key={index} message={{ ...message, id: String(index), at: 0 }} />
        ))}
      </MessageArea>
      <nav className="chat-topics">
        {[...Object.keys(answers), TO_AGENT].map((topic) => (
          <button type="button" key={topic} onClick={() => ask(topic)}>
            {topic}
          </button>
        ))}
      </nav>
      <MessageForm placeholder="输入您的问题" onSend={ask} />
    </>
  );
}

export const openServiceWindow = (request: Request) =>
  openChatPage<void>((screen) => <ServiceWindow request={request} onBack={screen.cancel} />);
