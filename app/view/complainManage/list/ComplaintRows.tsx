/*
 * Loads and draws the complaints of one stage, page by page. The paging helper builds each request
 * from the stage and the user, and its list props go straight into the flat list. Loading starts
 * when the parent calls reload, and a tap opens the home page that fits the origin of the
 * complaint.
 */
import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { ComplainManageApi } from '@app/services/api/ComplainManageApi';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ComplaintListItem, isResidential, keyOf, reasonOf } from '../complaints';

const PAGE_SIZE = 10;
/**
 * The value of sourceType that leads to a home page of its own.
 */
const NOT_ONLINE = 2;

/** 0: untreated, 1: in work. */
type ComplaintStage = 0 | 1;

interface ComplaintPage {
  pageData?: ComplaintListItem[] | null;
  dataCount?: number;
}

const titleOf = (complaint: ComplaintListItem) => {
  const { projectName, stageName, buildingName, houseNo, contactName } = complaint;
  // House parts stay out of the title for complaints that aren't residential. Fields that are
  // missing add nothing, as join turns null and undefined into empty texts.
  const house = isResidential(complaint) ? [buildingName, houseNo] : [];
  return [projectName, stageName, ...house, contactName].join('');
};

/** The complaints of one stage. */
export class ComplaintRows extends BasePage<'', { stage: ComplaintStage }, { problem?: string }> {
  state: { problem?: string } = {};
  private complaints = this.pagedRows<ComplaintListItem, ComplaintPage>({
    url: () => ComplainManageApi.listUrl,
    pageSize: PAGE_SIZE,
    // Built for each request, so the stage and user are read at that moment and not when the
    // component is created.
    body: ({ pageIndex, pageSize }) => ({
      type: this.props.stage,
      userID: globals.userInfo?.open_id ?? '',
      pageIndex,
      pageSize,
    }),
    // Page numbers count from 1 here. With 25 complaints and pages of 10, page 2 covers 20 and
    // more follow, while page 3 covers 30 and is the last. An answer without dataCount ends the
    // list at once.
    isLast: ({ dataCount = 0 }, _, { pageIndex, pageSize }) => dataCount <= pageIndex * pageSize,
    keyOf,
    // The reason goes into state because render passes it to the list as its error text.
    failed: (refusal) => this.setState({ problem: reasonOf(refusal) }),
  });

  /** Each visit begins with the first page. */
  reload = () => this.complaints.reload();

  private open(itemData: ComplaintListItem) {
    // Both pages get the whole list item, not just its keys.
    this.router.jumpToPage(itemData.sourceType === NOT_ONLINE ? 'cmHomeNotOnLine' : 'cmHome', { itemData });
  }

  /**
   * An arrow function, as the list calls it without this component as `this`.
   */
  private renderRowItem = ({ item }: { item: ComplaintListItem }) => {
    return (
      <TouchableOpacity role="button" style={styles.ground} onPress={() => this.open(item)}>
        <View style={styles.row}>
          <Text numberOfLines={1} style={styles.title}>
            {titleOf(item)}
          </Text>
          <Text numberOfLines={1} style={styles.second}>{`拟单人:${item.creator ?? ''}`}</Text>
          <Text numberOfLines={1} style={styles.second}>{`接收时间:${item.receiveDate ?? ''}`}</Text>
        </View>
        <DividerLine />
      </TouchableOpacity>
    );
  };

  render() {
    return this.renderFlatList<ComplaintListItem>({
      ...this.complaints.list,
      errorText: this.state.problem,
      renderItem: this.renderRowItem,
      keyExtractor: keyOf,
    });
  }
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, paddingVertical: 12 },
  title: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
  second: { marginTop: 4, fontSize: 13, lineHeight: 18, color: color.textSecondary },
  ground: { backgroundColor: color.container },
});
