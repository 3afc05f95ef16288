import { FormPage } from '@app/components/form';
import { eventBus } from '@app/services/events';
import { Refusal } from '@app/services/request/ask';
import type { ReactNode } from 'react';
import type { QuestionnaireListItem } from '../records';
import { withoutZone } from './draft';
import { QuestionnaireStepHeader } from './QuestionnaireStepHeader';
import { type Rules, ruleRows } from './rules';
import { endIn, type QuestionnaireConfig, saveSettings, settingsOf } from './service';

/** Who answers a questionnaire that runs, until when, and who sees what. */
export class QuestionnaireSettings extends FormPage<'questionnaire', { data: QuestionnaireListItem }, Rules> {
  state = this.begin({ Person: [], ManagerList: [], isShowProgressToQuestioner: false });
  protected title = '设置规则';
  protected sending = { text: '设置', isFixed: true };
  protected look = { isRight: true };
  protected kept = { as: 'questionnaireSettings', of: this.props.data.serialNumber };
  protected rows = () => ruleRows;
  protected record = this.loaded<QuestionnaireConfig>({
    ...(({ url, body }) => ({ url: () => url, body: () => body }))(settingsOf(this.props.data.serialNumber)),
    isBare: true,
    failText: '请求数据失败',
    read: (config) => {
      if (!config?.serialNumber) throw new Refusal(undefined);
      return config;
    },
    arrived: (config) =>
      this.fill({
        Person: scopeIn(config).filter(({ isExcepted }) => !isExcepted),
        // China's time, also on a phone abroad: it goes back as it stands here.
        endTime: config.isEndTime === false ? '' : withoutZone(config.endTime ?? '').slice(0, 16),
        ManagerList: config.resultAdmins ?? [],
        isShowProgressToQuestioner: !!config.isShowProgressToQuestioner,
      }),
  });

  componentDidMount() {
    this.record.load();
  }

  protected async send({ Person, endTime, ManagerList, isShowProgressToQuestioner }: Rules) {
    const config = this.record.data!;
    const changed = {
      ...config,
      ...(endTime ? endIn(endTime) : { isEndTime: false }),
      publishScopeItemDefinitions: [...Person, ...scopeIn(config).filter(({ isExcepted }) => isExcepted)],
      isShowProgressToQuestioner,
      resultAdmins: ManagerList,
    };
    await saveSettings(changed, this.props.data.title);
    eventBus.emit('refreshListMyAddVote');
    eventBus.emit('refreshListMyVote');
    return '修改成功';
  }

  protected around = (rows: ReactNode) => (
    <>
      <QuestionnaireStepHeader step={2} />
      {rows}
    </>
  );
}

const scopeIn = ({ publishScopeItemDefinitions = [] }: QuestionnaireConfig) => publishScopeItemDefinitions;
