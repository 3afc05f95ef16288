import { BasePage } from '@app/components/base';
import { type FormField, FormRows, problemOf } from '@app/components/form';
import type { SealPathEntry, SealTreeNode } from '@app/components/sealForm/records';
import { SealSearchPopup } from '@app/components/sealForm/SealSearchPopup';
import { createRef } from 'react';
import { ScrollView, View } from 'react-native';
import type { SealUseRecord } from '../records';
import { CopiesRow } from './CopiesRow';
import { RadioRow } from './RadioRow';
import { answerOf, newSealUse, ticked, withCount, withKind } from './sealUse';

interface Params {
  callback?: (record: SealUseRecord) => void;
  /** What an earlier visit has answered. */
  sealData?: SealUseRecord;
}

/** Tells which seals a report is stamped with. */
export class UseSealApplicationPage extends BasePage<'signReport', Params, SealUseRecord> {
  state = this.startOf(this.props.sealData);
  private companySelect = createRef<SealSearchPopup>();
  private companyMoreSealSelect = createRef<SealSearchPopup>();

  private fields: FormField<SealUseRecord>[] = [
    {
      key: 'displayName',
      label: '印章名称',
      kind: 'opened',
      required: '印章名称不能为空',
      placeholder: '请选择印章名称',
      isShown: ({ singleSeal }) => singleSeal,
      open: () => this.companySelect.current?.modalShow(),
    },
    {
      key: 'displayName',
      label: '印章名称',
      kind: 'opened',
      required: '印章名称不能为空',
      placeholder: '请选择',
      isShown: ({ singleSeal }) => !singleSeal,
      open: () => this.companyMoreSealSelect.current?.modalShow(),
    },
    {
      key: 'sealCategoryName',
      label: '印章类别',
      kind: 'long',
      required: '印章类别不能为空',
      placeholder: '请先选择印章名称',
      isFixed: true,
      isShown: ({ singleSeal }) => singleSeal,
    },
  ];

  private startOf(before?: SealUseRecord): SealUseRecord {
    const start = { ...newSealUse(), ...before };
    return start.singleSeal ? { ...start, sealMore_companySeal: true } : start;
  }

  private chooseSeal = (seal: SealTreeNode) => {
    const { sealCategoryCode, sealCategoryName = '', corporationCode = '', corporationName = '' } = seal;
    if (!sealCategoryCode) return;
    const { id, name: displayName } = seal;
    this.setState({ id, displayName, sealCategoryCode, sealCategoryName, corporationCode, corporationName });
  };

  private chooseSeals = (path: SealPathEntry[], searched: boolean) => {
    // Confirmed before a company was opened.
    if (!searched && path.length < 2) return;
    const chosen = ticked(path, searched);
    if (chosen) this.setState(chosen as SealUseRecord);
    else this.toast('印章不能为空');
  };

  private save = () => {
    const problem = problemOf(this.fields, this.state);
    if (problem) return this.toast(problem);
    this.props.callback?.(answerOf(this.state, this.props.sealData));
    this.router.jumpPop();
  };

  render() {
    const { singleSeal, sealMore_companySeal = true, sealCategoryCode, stampNumber } = this.state;
    const rightButton = this.renderRightButton({ title: '保存', onPress: this.save });
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '发起用章', rightButton })}
        <ScrollView keyboardShouldPersistTaps="handled">
          <RadioRow
            label="单章多章"
            options={['单章', '多章']}
            value={singleSeal}
            onChange={(isSingle) => this.setState(withCount(isSingle) as SealUseRecord)}
          />
          <View style={{ height: 10 }} />
          {!singleSeal && (
            <RadioRow
              label="印章类别"
              isRequired
              options={['公司公章', '项目章']}
              value={sealMore_companySeal}
              onChange={(isCompany) => this.setState(withKind(isCompany) as SealUseRecord)}
            />
          )}
          <FormRows fields={this.fields} values={this.state} onChange={() => {}} />
          <CopiesRow value={stampNumber} onChange={(copies) => this.setState({ stampNumber: copies })} />
        </ScrollView>
        <SealSearchPopup ref={this.companySelect} apis={this.apis} changeName={this.chooseSeal} />
        <SealSearchPopup
          ref={this.companyMoreSealSelect}
          apis={this.apis}
          sealCategoryCode={sealCategoryCode}
          changeNames={this.chooseSeals}
        />
        {this.renderLoading()}
      </View>
    );
  }
}
