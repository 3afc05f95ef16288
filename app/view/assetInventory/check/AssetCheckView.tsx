/*
 * Shows a scanned asset with its record and, for the user who takes stock of it, a form with the
 * answers. The form works on a full set of answers from checkOf, held in its own state, and each
 * change is also written into the asset object before the caller is told. That shared object is
 * how the answers reach the pages that store and send them, so callers must pass the same object
 * they later read from.
 */
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { MainButton } from '@app/components/widgets/MainButton';
import { appStyles, color } from '@app/services/theme';
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import {
  type AssetCheck,
  addressAnswers,
  checkOf,
  damages,
  idleAnswers,
  inventoryStatuses,
  isCheckedByUser,
  isMissing,
  isMoved,
  type ScannedAsset,
  withStatus,
} from '../assets';
import { AssetFacts } from '../rows/AssetFacts';
import { AssetInputRow } from '../rows/AssetFieldRow';
import { AssetPickerRow } from '../rows/AssetPickerRow';

interface AssetCheckViewProps {
  /** Gets the answers as they are given, so that they are there whenever the asset is shown again. */
  asset: ScannedAsset;
  /**
   * Carries no data: the asset already holds the new answers when this is called.
   */
  onChange: () => void;
  /** Text of the button below, and what it does; none without it. */
  button?: [text: string, onPress: () => void];
}

/** One scanned asset: how it was found, for its stock-taker alone, and what the books say. */
export function AssetCheckView({ asset, onChange, button }: AssetCheckViewProps) {
  return (
    <View style={{ flex: 1 }}>
      {asset.checkData?.isChecked && <CheckedBanner />}
      <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
        {isCheckedByUser(asset) && <CheckForm asset={asset} onChange={onChange} />}
        <AssetFacts asset={asset} />
        {button && <MainButton title={button[0]} onPress={button[1]} style={styles.button} />}
      </ScrollView>
    </View>
  );
}

function CheckedBanner() {
  return <Text style={styles.banner}>已盘</Text>;
}

function CheckForm({ asset, onChange }: { asset: ScannedAsset; onChange: () => void }) {
  // Read once, when the form mounts. Answers put into the asset from outside later on show up only
  // if the view is mounted anew, which OneAssetPage brings about with a changed key.
  const [check, setCheck] = useState(() => checkOf(asset));
  // The one way by which answers change. Writing to the asset comes before onChange, so the caller
  // never reads old answers, and spreading the former checkData keeps isChecked. Choosing status
  // 2, for example, passes inventoryStatus 2, isIdle 3 and isDamage 4 in one step.
  const change = (changed: Partial<AssetCheck>) => {
    const next = { ...check, ...changed };
    asset.checkData = { ...asset.checkData, ...next };
    setCheck(next);
    onChange();
  };
  // For a missing asset the codes are 3 and 4, which neither list of choices contains, so both
  // rows show a slash and are locked. Back at status 1 they hold the usual 2 and 1, not what was
  // chosen before.
  const notAsked = isMissing(check) ? { disable: true, showValue: '/' } : undefined;
  return (
    <View style={styles.form}>
      <AssetPickerRow
        title="盘点状态"
        mandatory
        showBottomBorder
        data={inventoryStatuses}
        value={check.inventoryStatus}
        onChange={(status) => change(withStatus(status))}
      />
      <AssetPickerRow
        title="是否闲置"
        mandatory
        showBottomBorder
        data={idleAnswers}
        value={check.isIdle}
        onChange={(isIdle) => change({ isIdle })}
        {...notAsked}
      />
      <AssetPickerRow
        title="是否损坏"
        mandatory
        showBottomBorder
        data={damages}
        value={check.isDamage}
        onChange={(isDamage) => change({ isDamage })}
        {...notAsked}
      />
      <CheckRemarkInput value={check.noteInfo} onChange={(noteInfo) => change({ noteInfo })} />
      <AddressMatchField check={check} onChange={change} />
    </View>
  );
}

/**
 * Holds no text of its own: each keystroke goes through change and comes back as the value.
 */
function CheckRemarkInput({ value, onChange }: { value: string; onChange: (text: string) => void }) {
  return (
    <View style={styles.remark}>
      <Text style={styles.title}>备注信息</Text>
      <AutoGrowTextInput
        aria-label="备注信息"
        value={value}
        maxLength={120}
        placeholder="请输入备注信息（120字以内）"
        onChangeText={onChange}
        style={{ minHeight: 60 }}
      />
    </View>
  );
}

interface AddressMatchProps {
  check: AssetCheck;
  /**
   * Takes only the answers that differ; the form merges them into the rest.
   */
  onChange: (changed: Partial<AssetCheck>) => void;
}

/** Whether the asset stands where the books say, and where else. */
function AddressMatchField({ check, onChange }: AddressMatchProps): ReactNode {
  // Picking the answer already given does nothing, as it would otherwise wipe a typed address. A
  // real switch does clear it, so an address entered for a moved asset is not sent once the place
  // is said to match.
  return (
    <>
      <AssetPickerRow
        title="存放地点是否相符"
        mandatory
        showBottomBorder={isMoved(check)}
        data={addressAnswers}
        value={check.addressIsConsistent}
        onChange={(addressIsConsistent) =>
          addressIsConsistent !== check.addressIsConsistent &&
          onChange({ addressIsConsistent, newAddress: '' })
        }
      />
      {isMoved(check) && (
        <AssetInputRow
          title="新地址"
          mandatory
          value={check.newAddress}
          placeholder="请输入新地址"
          inputProps={{ maxLength: 30 }}
          onChangeText={(newAddress) => onChange({ newAddress })}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  banner: {
    paddingHorizontal: 16,
    paddingVertical: 8,
    fontSize: 14,
    lineHeight: 20,
    color: color.primary,
    backgroundColor: color.taskManageBg1,
  },
  form: { marginBottom: 12 },
  remark: {
    paddingHorizontal: 16,
    paddingVertical: 12,
    gap: 8,
    backgroundColor: color.container,
    borderColor: color.divider,
    borderBottomWidth: appStyles.cssSize.minSize,
  },
  title: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  button: { marginHorizontal: 16, marginVertical: 24 },
});
