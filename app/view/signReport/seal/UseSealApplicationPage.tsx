import { FormPage, rowsOf } from '@app/components/form';
import type { SealPathEntry, SealTreeNode } from '@app/components/sealForm/records';
import { SealSearchPopup } from '@app/components/sealForm/SealSearchPopup';
import { color } from '@app/services/theme';
import { createRef, type ReactNode } from 'react';
import type { SealUseRecord } from '../records';
import { answerOf, newSealUse, ticked, withCount, withKind } from './sealUse';

interface Params {
  callback?: (record: SealUseRecord) => void;
  /** What an earlier visit has answered. */
  sealData?: SealUseRecord;
}

const { opened, long, either, number } = rowsOf<SealUseRecord>();
const noSeal = '印章名称不能为空';

function startOf(before?: SealUseRecord): SealUseRecord {
  const start = { ...newSealUse(), ...before };
  return start.singleSeal ? { ...start, sealMore_companySeal: true } : start;
}

/** Tells which seals a report is stamped with. */
export class UseSealApplicationPage extends FormPage<'signReport', Params, SealUseRecord> {
  state = this.begin(startOf(this.props.sealData));
  protected title = '发起用章';
  protected sending = { text: '保存', isInBar: true };
  protected look = { color: color.colorAlertButton };
  private companySelect = createRef<SealSearchPopup>();
  private companyMoreSealSelect = createRef<SealSearchPopup>();

  protected rows = () => [
    either('singleSeal', '单章多章', {
      options: [
        { value: true, label: '单章' },
        { value: false, label: '多章' },
      ],
    }),
    either('sealMore_companySeal', '印章类别', {
      group: true,
      required: true,
      isShown: ({ singleSeal }) => !singleSeal,
      options: [
        { value: true, label: '公司公章' },
        { value: false, label: '项目章' },
      ],
    }),
    opened('displayName', '印章名称', {
      group: true,
      required: noSeal,
      open: () =>
        (this.values.singleSeal ? this.companySelect : this.companyMoreSealSelect).current?.modalShow(),
    }),
    long('sealCategoryName', '印章类别', {
      required: '印章类别不能为空',
      placeholder: '请先选择印章名称',
      isFixed: true,
      isShown: ({ singleSeal }) => singleSeal,
    }),
    number('stampNumber', '用印份数', { step: 1, min: 1, required: true }),
  ];

  protected entered({ singleSeal, sealMore_companySeal }: Partial<SealUseRecord>) {
    if (singleSeal !== undefined) return withCount(singleSeal);
    if (sealMore_companySeal !== undefined) return withKind(sealMore_companySeal);
  }

  private chooseSeal = (seal: SealTreeNode) => {
    const { sealCategoryCode, sealCategoryName = '', corporationCode = '', corporationName = '' } = seal;
    if (!sealCategoryCode) return;
    const { id, name: displayName } = seal;
    this.enter({ id, displayName, sealCategoryCode, sealCategoryName, corporationCode, corporationName });
  };

  private chooseSeals = (path: SealPathEntry[], searched: boolean) => {
    // Confirmed before a company was opened.
    if (!searched && path.length < 2) return;
    const chosen = ticked(path, searched);
    if (chosen) this.enter(chosen);
    else this.toast('印章不能为空');
  };

  protected async send(record: SealUseRecord) {
    this.props.callback?.(answerOf(record, this.props.sealData));
  }

  protected around = (rows: ReactNode) => (
    <>
      {rows}
      <SealSearchPopup ref={this.companySelect} apis={this.apis} changeName={this.chooseSeal} />
      <SealSearchPopup
        ref={this.companyMoreSealSelect}
        apis={this.apis}
        sealCategoryCode={this.values.sealCategoryCode}
        changeNames={this.chooseSeals}
      />
    </>
  );
}
