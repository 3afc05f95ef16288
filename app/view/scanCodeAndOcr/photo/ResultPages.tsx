import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { ScannedRows } from '@app/components/scanner/ScannedRows';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { CardWords, InvoiceWords, OcrReply } from './replies';

type Field<Words> = [label: string, value: (words: Words) => string | undefined];

const cardFields: Field<CardWords>[] = [
  ['姓名', ({ NAME }) => NAME?.[0]],
  ['公司', ({ COMPANY }) => COMPANY?.[0]],
  ['职位', ({ TITLE }) => TITLE?.[0]],
  ['手机', ({ MOBILE }) => MOBILE?.[0]],
  ['固话', ({ TEL }) => TEL?.[0]],
  ['传真', ({ FAX }) => FAX?.[0]],
  ['网址', ({ URL }) => URL?.[0]],
  ['邮箱', ({ EMAIL }) => EMAIL?.[0]],
  ['地址', ({ ADDR }) => ADDR?.[0]],
  ['邮编', ({ PC }) => PC?.[0]],
];

const invoiceFields: Field<InvoiceWords>[] = [
  ['发票类型', ({ InvoiceType }) => InvoiceType],
  ['开票日期', ({ InvoiceDate }) => InvoiceDate],
  ['类型', ({ CommodityName }) => CommodityName?.[0]?.word],
  ['金额', ({ AmountInFiguers }) => AmountInFiguers],
  ['发票代码', ({ InvoiceCode }) => InvoiceCode],
  ['发票号码', ({ InvoiceNum }) => InvoiceNum],
  ['校验码', ({ CheckCode }) => CheckCode],
  ['税前金额', ({ TotalAmount }) => TotalAmount],
  ['税额', ({ TotalTax }) => TotalTax],
  ['购买方名称', ({ PurchaserName }) => PurchaserName],
  ['购买方纳税人识别号', ({ PurchaserRegisterNum }) => PurchaserRegisterNum],
  ['销售方名称', ({ SellerName }) => SellerName],
  ['销售方纳税人识别号', ({ SellerRegisterNum }) => SellerRegisterNum],
];

interface ResultParams<Words> {
  data?: OcrReply<Words>;
  /** Of the photo, without a scheme. */
  filePath?: string;
}

/** What a photo says, as labels and values. */
abstract class ResultPage<Words> extends BasePage<'scanCodeAndOcr', ResultParams<Words>> {
  protected abstract title: string;
  protected abstract fields: Field<Words>[];

  protected renderPhoto(): ReactNode {
    return null;
  }

  render() {
    const words = this.props.data?.words_result;
    const rows = this.fields.flatMap(([label, value]): [string, string][] => {
      const found = words && value(words);
      return found ? [[label, found]] : [];
    });
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: this.title })}
        <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingBottom: 24 }}>
          {this.renderPhoto()}
          {words ? (
            <ScannedRows rows={rows} />
          ) : (
            <Text style={styles.nothing}>未识别出相关信息，请重新拍摄</Text>
          )}
        </ScrollView>
      </View>
    );
  }
}

export class BusinessCardResult extends ResultPage<CardWords> {
  protected title = '查看名片';
  protected fields = cardFields;

  protected renderPhoto() {
    const width = this.windowWidth - 40;
    return (
      <Image
        source={{ uri: `file://${this.props.filePath}` }}
        resizeMode="contain"
        style={{ width, height: width * 0.6, margin: 20 }}
      />
    );
  }
}

export class InvoiceResult extends ResultPage<InvoiceWords> {
  protected title = '查看发票';
  protected fields = invoiceFields;
}

const styles = StyleSheet.create({
  nothing: { marginTop: 50, textAlign: 'center', fontSize: 14, lineHeight: 20, color: color.textPrimary },
  page: { flex: 1, backgroundColor: color.container },
});
