import { bases } from './bases';

const { DomainEmail, EditEmail, EmailIndex, EnterPriseEmail, MainUrl } = bases;

export const EnterPriseEmailApi = {
  EmailIndex: EmailIndex,
  EditEmail: EditEmail,
  DomainEmail: DomainEmail,
  GetEmailUnReadCountNew: `${MainUrl}ScheduleManage/UnreadEmail`,
  EncryptStr: EnterPriseEmail,
} as const;
