import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { FlatList } from '@app/components/kit/FlatList';
import { EmptyDataView } from '@app/components/lists';
import { SearchBar } from '@app/components/searchBar';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { GroupInvoiceCompany } from './invoices';

interface SelectCompanyParams {
  companyName?: string;
  selectedData: (company: GroupInvoiceCompany) => void;
}

interface State {
  text: string;
  /** The list is whole until something was typed. */
  isTyped: boolean;
}

/** A company of the group's invoice list, or a typed name. */
export class SelectCompanyPage extends BasePage<'myInvoice', SelectCompanyParams, State> {
  state: State = { text: this.props.companyName ?? '', isTyped: false };

  /** A name can be typed without them, too. */
  private companies = this.loaded<readonly GroupInvoiceCompany[], { pageData?: GroupInvoiceCompany[] }>({
    url: () => this.apis.select,
    by: 'post',
    body: () => ({ PageSize: 10000, PageIndex: 1, CompanyName: '' }),
    read: (found) => found?.pageData ?? [],
    failText: '请求数据失败',
  });

  componentDidMount() {
    this.companies.load();
  }

  private choose = (company: GroupInvoiceCompany) => {
    this.props.selectedData(company);
    this.router.jumpPop();
  };

  private renderCompany = ({ item }: { item: GroupInvoiceCompany }) => {
    return (
      <TouchableOpacity style={styles.ground} onPress={() => this.choose(item)}>
        <Text numberOfLines={1} style={styles.name}>
          {item.companyName}
        </Text>
        <DividerLine />
      </TouchableOpacity>
    );
  };

  private renderCompanies = (companies: readonly GroupInvoiceCompany[]) => {
    const { text, isTyped } = this.state;
    const found = isTyped
      ? companies.filter(({ companyName = '' }) => companyName.includes(text))
      : companies;
    return (
      <FlatList
        data={found}
        renderItem={this.renderCompany}
        usualRowHeight={50}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={<EmptyDataView style={styles.empty} />}
      />
    );
  };

  render() {
    const { text } = this.state;
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder="请输入你要查找的公司名称"
          btnContent="确定"
          value={text}
          onChangeText={(typed) => this.setState({ text: typed, isTyped: true })}
          onSearch={() => this.choose({ companyName: text })}
        />
        <Text style={styles.notice}>
          发票信息为上年度集团统一整理，仅供参考，可能存在过期和不准情况，请注意和财务人员确认！
        </Text>
        {this.companies.render(this.renderCompanies)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  notice: {
    paddingHorizontal: 16,
    paddingVertical: 10,
    fontSize: 12,
    lineHeight: 18,
    color: color.addressBookText1,
  },
  name: { paddingHorizontal: 16, fontSize: 15, lineHeight: 49, color: color.textPrimary },
  empty: { marginTop: 80 },
  ground: { backgroundColor: color.container },
});
