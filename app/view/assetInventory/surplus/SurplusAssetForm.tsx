import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Foldable } from '@app/components/kit/Foldable';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { memo, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { damages, type StockTakingTask } from '../assets';
import { AssetInputRow } from '../rows/AssetFieldRow';
import { AssetPickerRow } from '../rows/AssetPickerRow';
import { nameOf, type SurplusAsset, type SurplusItem } from './surplus';

interface SurplusAssetFormProps {
  item: SurplusItem;
  at: number;
  companies: StockTakingTask['companyList'];
  onChange: (id: number, changed: Partial<SurplusAsset>) => void;
  onRemove: (id: number) => void;
}

type Typed = 'assetsName' | 'number' | 'unitPrice' | 'depreciation' | 'netWorth' | 'address';

/** One surplus asset, folded to its title by a tap on it. */
export const SurplusAssetForm = memo(function SurplusAssetForm(props: SurplusAssetFormProps) {
  const { item, at, companies = [], onChange, onRemove } = props;
  const [isFolded, setFolded] = useState(false);
  const change = (changed: Partial<SurplusAsset>) => onChange(item.id, changed);
  const input = (key: Typed, title: string, placeholder: string, more: object = {}) => (
    <AssetInputRow
      title={title}
      placeholder={placeholder}
      value={item[key]}
      showBottomBorder
      onChangeText={(text) => change({ [key]: text })}
      {...more}
    />
  );
  // The plain number keys of an iPhone have no point.
  const amount = { shouldBeNumber: true, inputProps: { keyboardType: 'decimal-pad' } };
  const name = nameOf(at);
  return (
    <View style={styles.form}>
      <View style={styles.header}>
        <TouchableOpacity
          role="button"
          aria-expanded={!isFolded}
          style={styles.fold}
          onPress={() => setFolded(!isFolded)}
        >
          <Text style={styles.name}>{name}</Text>
          <Image
            source={(isFolded ? Images.arrowDownGray : Images.arrowUpGray).source}
            style={styles.arrow}
          />
        </TouchableOpacity>
        {at > 0 && (
          <TouchableOpacity
            role="button"
            aria-label={`删除${name}`}
            style={styles.remove}
            onPress={() => onRemove(item.id)}
          >
            <Text style={styles.removeText}>删除</Text>
          </TouchableOpacity>
        )}
      </View>
      <Foldable isOpen={!isFolded} duration={150}>
        <DividerLine />
        <AssetPickerRow
          title="公司名称"
          mandatory
          showBottomBorder
          data={companies.map(({ companyCode, companyName }) => ({
            value: companyCode,
            label: companyName,
          }))}
          value={item.companyCode}
          onChange={(companyCode) => {
            const company = companies.find((each) => each.companyCode === companyCode);
            // Its record has more, such as an id of its own.
            if (company) change({ companyCode, companyName: company.companyName });
          }}
        />
        {input('assetsName', '物品名称', '请输入物品名称', { mandatory: true })}
        {input('number', '数量', '请输入数量', {
          mandatory: true,
          shouldBeInteger: true,
          inputProps: { keyboardType: 'numeric' },
        })}
        {input('unitPrice', '购置单价', '请输入金额', amount)}
        {input('depreciation', '折旧金额', '请输入金额', amount)}
        {input('netWorth', '净值', '请输入金额', amount)}
        {input('address', '位置', '请输入物品所在位置', { mandatory: true })}
        <AssetPickerRow
          title="状态"
          mandatory
          data={damages}
          value={item.status}
          onChange={(status) => change({ status })}
        />
      </Foldable>
    </View>
  );
});

const styles = StyleSheet.create({
  form: { marginTop: 12, backgroundColor: color.container },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  fold: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', paddingHorizontal: 16 },
  name: { fontSize: 15, fontWeight: '500', color: color.textPrimary },
  arrow: { width: 10, height: 10, marginLeft: 6, resizeMode: 'contain' },
  remove: { alignSelf: 'stretch', justifyContent: 'center', marginLeft: 'auto', paddingHorizontal: 16 },
  removeText: { fontSize: 14, color: color.addressBookText1 },
});
