import { useBasicApi } from '@app/components/base/useBasicApi';
import { DatePickerField } from '@app/components/formRow';
import {
  FactRow,
  InputRow,
  SectionTitle,
  SelectRow,
  SignatureBox,
  YesNoRow,
} from '@app/components/inspection/roomRows';
import { globals } from '@app/services/globals';
import { dateText, today } from '@app/services/tools/days';
import dayjs from 'dayjs';
import { type DeliveryRecord, isRechecked, isYes, shownAddress } from '../store/records';
import { type FormKind, kinds } from './kinds';

interface SectionProps {
  kind: FormKind;
  data: Partial<DeliveryRecord>;
  /** Absent: the inspection is finished. */
  onChange?: (change: Partial<DeliveryRecord>) => void;
}

function HouseInfoSection({ kind, data, onChange }: SectionProps) {
  const { router, toast } = useBasicApi('deliveryCheckBuild');
  const { projectName, stageAreaName, attorney } = data;
  const openAgents = () => {
    if (attorney?.length) router.jumpToPage('agentInformation', { data: attorney });
    else toast('暂无委托人信息');
  };
  const isRecheck = kind > 2;
  return (
    <>
      <SectionTitle>房屋基本信息</SectionTitle>
      <FactRow
        title="城市项目期区"
        value={projectName && stageAreaName ? `${projectName}-${stageAreaName}` : ''}
      />
      <FactRow title="实测房号全称" value={data.actualHouseName} />
      <FactRow title="预测房号全称" value={data.saleHouseName} />
      <FactRow title="交付标准" value={data.deliveryStandardName} isLast={isRecheck} />
      {(!isRecheck || (kind === 4 && !onChange)) && (
        <FactRow title="客户类型" value={data.customerTypeName} isLast={isRecheck} />
      )}
      {kind === 1 && <FactRow title="户型代码" value={data.houseStyleName} />}
      {kind === 1 && <FactRow title="居室类型" value={data.structureName} isLast />}
      {kind === 2 && <SelectRow title="委托人信息" onPress={openAgents} isLast />}
    </>
  );
}

/** In line with the rows that open a choice. */
const RightFact = (row: Parameters<typeof FactRow>[0]) => <FactRow {...row} textAlign="right" />;

/** How far a date can be from today. */
export const yearAround = {
  minDate: () => dayjs().subtract(1, 'year').toDate(),
  maxDate: () => dayjs().add(1, 'year').toDate(),
};

interface DateRowProps {
  title: string;
  value?: string;
  isLast?: boolean;
  onChange?: (date: string) => void;
}

function DateRow({ value, onChange, ...row }: DateRowProps) {
  if (!onChange) return <RightFact {...row} value={dateText(value)} />;
  const date = dateText(value) || today();
  return (
    <DatePickerField
      limits={() => ({ minDate: yearAround.minDate(), maxDate: yearAround.maxDate() })}
      mode="date"
      title={row.title}
      value={dayjs(date).toDate()}
      onOk={(chosen) => onChange(dateText(chosen))}
    >
      <SelectRow {...row} value={date} />
    </DatePickerField>
  );
}

interface AcceptanceProps extends SectionProps {
  onQuestions: (isAdded: boolean) => void;
}

function AcceptanceInfoSection({ kind, data, onChange, onQuestions }: AcceptanceProps) {
  const { questionList } = data;
  const isRecheck = kind > 2;
  const open = questionList?.filter((question) => !isRechecked(question)).length;
  return (
    <>
      <SectionTitle>{isRecheck ? '复验信息' : '验收信息'}</SectionTitle>
      <RightFact title="验房人" value={globals.userInfo?.displayName || '默认不可更改'} />
      <DateRow
        title="验房日期"
        value={data.acceptanceDate}
        onChange={onChange && ((acceptanceDate) => onChange({ acceptanceDate }))}
      />
      {isRecheck && onChange && <RightFact title="复验项" value={questionList?.length.toString()} />}
      {isRecheck && onChange && <RightFact title="未复验项" value={open?.toString()} />}
      {kind === 3 && !onChange && <RightFact title="复验项:" value={String(questionList?.length || '')} />}
      <SelectRow
        title={isRecheck && (onChange || kind === 4) ? '复验问题清单' : '问题清单'}
        onPress={() => onQuestions(false)}
        isLast={kind !== 4}
      />
      {kind === 4 && <SelectRow title="新增问题清单" onPress={() => onQuestions(true)} isLast />}
    </>
  );
}

const meters = [
  { title: '自来水表', unit: '吨', reading: 'waterMeter', code: 'waterCode' },
  { title: '电表', unit: '度', reading: 'electricMeter', code: 'electricCode' },
  { title: '天然气表', unit: '立方米', reading: 'gasMeter', code: 'gasCode' },
] as const;

const MeterReadingSection = ({ data, onChange }: SectionProps) =>
  meters.map(({ title, unit, reading, code }) => (
    <section key={title} aria-label={title} style={{ display: 'flex', flexDirection: 'column' }}>
      <SectionTitle>{title}</SectionTitle>
      {onChange ? (
        <>
          <InputRow
            title="表底读数"
            placeholder="请输入读数"
            unit={unit}
            isNumber
            value={data[reading] ?? ''}
            onChange={(text) => onChange({ [reading]: text })}
          />
          <InputRow
            title="表体编码"
            placeholder="请输入编码"
            value={data[code] ?? ''}
            onChange={(text) => onChange({ [code]: text })}
            isLast
          />
        </>
      ) : (
        <>
          <RightFact title="表底读数" value={`${data[reading] || '-- '}${unit}`} />
          <RightFact title="表体编码" value={data[code] || '--'} isLast />
        </>
      )}
    </section>
  ));

interface ReceiptProps extends SectionProps {
  /** The owner has agreed before. */
  isLocked?: boolean;
  signCallback?: () => void;
}

function ReceiptSection({ kind, data, onChange, isLocked, signCallback }: ReceiptProps) {
  const isAgreed = isYes(data.isAgreeAcceptanceName);
  const change = isLocked ? undefined : onChange;
  const signature = data.ownerSignClassUrl || data.ownerSignClassLoadUrl || '';
  return (
    <>
      <SectionTitle>收房信息</SectionTitle>
      {onChange ? (
        <YesNoRow
          title="是否同意收房"
          value={isAgreed}
          onChange={(isYesNow) => change?.({ isAgreeAcceptanceName: isYesNow ? '1' : '0' })}
        />
      ) : (
        <RightFact title="是否同意收房" value={isAgreed ? '是' : '否'} isLast={kind === 4 && !isAgreed} />
      )}
      {isAgreed && (
        <DateRow
          title="实际收房日期"
          isLast={kind === 4}
          value={data.actualAcceptanceDate}
          onChange={change && ((actualAcceptanceDate) => change({ actualAcceptanceDate }))}
        />
      )}
      {kind === 2 && (
        <>
          {signCallback ? (
            <SelectRow title="业主签署验房单" onPress={signCallback} isLast />
          ) : (
            <FactRow title="业主签署验房单" isLast />
          )}
          <SignatureBox address={signature && shownAddress(signature)} />
        </>
      )}
    </>
  );
}

/** All that there is to say about the inspection of a unit. */
export const UnitSections = ({
  onQuestions,
  isLocked,
  signCallback,
  ...section
}: AcceptanceProps & ReceiptProps) => (
  <>
    <HouseInfoSection {...section} />
    <AcceptanceInfoSection {...section} onQuestions={onQuestions} />
    {section.kind === 2 && <MeterReadingSection {...section} />}
    {kinds[section.kind].isHandover && (
      <ReceiptSection {...section} isLocked={isLocked} signCallback={signCallback} />
    )}
  </>
);
