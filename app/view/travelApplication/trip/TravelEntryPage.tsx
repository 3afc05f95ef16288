/*
 * Lets the user settle the business organisation they travel for and opens one of two application
 * forms. The user's posts are fetched on mounting and on a refresh, and a main post among them is
 * preselected. A tap on a form finds the chosen post, reads that form's draft and passes both to
 * the next page. The choice is held by name, so the post itself is looked up again when it is
 * needed.
 */
import { BasePage } from '@app/components/base';
import { tracked } from '@app/components/base/tracked';
import { PickerField } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { globals } from '@app/services/globals';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { SelectValueRow, TravelTextRow } from '../parts/rows';
import { domesticDraft, overseasDraft } from './drafts';
import type { BusinessOrgEntry } from './entries';

interface State {
  data: BusinessOrgEntry[];
  /**
   * The name and not the id: if two posts share a name, the lookup takes the first of them.
   */
  orgnizationName: string;
  isFetching: boolean;
}

/**
 * The keys double as the page names for jumpToPage. The drafts are functions, called only when a
 * form is opened.
 */
const forms = {
  businessTripEdit: { title: '境内和港澳出差申请', draft: domesticDraft },
  BTEOfOverseas: { title: '境外和台湾地区出差申请', draft: overseasDraft },
};

/**
 * optionVal may be a number or a text; through String both 0 and '0' mark a main post.
 */
const isMainPost = ({ sideline }: BusinessOrgEntry) => String(sideline) === '0';

/** For which organisation somebody travels, and where to. */
class TravelEntry extends BasePage<'travelApplication', {}, State> {
  state: State = { data: [], orgnizationName: '', isFetching: false };

  componentDidMount() {
    this._onCatchPosition();
  }

  private refresh = () => {
    // Only a refresh turns the spinner on; the fetch on mounting runs without it.
    this.setState({ isFetching: true });
    this._onCatchPosition();
  };

  private _onCatchPosition = () => {
    this.fetch<{ value: string; text: string; optionVal: number | string }[] | null>({
      url: this.apis.urlForPosition,
      body: { userCode: globals.userInfo?.id },
      take: (posts) => {
        // An answer of null counts as no posts; the page then offers the row whose tap fetches
        // again.
        const data = (posts ?? []).map(({ value, text, optionVal }) => ({
          id: value,
          orgnizationName: text,
          sideline: optionVal,
        }));
        // Of several main posts the last one wins: with the sidelines 0, 1, 0 it is the third.
        const main = data.findLast(isMainPost);
        // A main post takes the place of the name held so far; without one that name stays. It is
        // read inside the update, so a choice made while the request ran is seen.
        this.setState(({ orgnizationName }) => ({
          data,
          orgnizationName: main?.orgnizationName ?? orgnizationName,
          isFetching: false,
        }));
      },
      failed: () => {
        this.toast('请求失败');
        this.setState({ isFetching: false });
      },
    });
  };

  private _actionToEdit = (form: keyof typeof forms) => {
    const { data, orgnizationName } = this.state;
    // A single post is taken whatever the name says, so it needs no choice even if it is not a
    // main one. With several, the name must match; with none, nothing is found and the toast
    // appears.
    const chosen =
      data.length === 1 ? data[0] : data.find((each) => each.orgnizationName === orgnizationName);
    if (!chosen) return this.toast('请先选择业务组织');
    const { title, draft } = forms[form];
    // A second tap while the draft is read would open the form twice.
    return this.busily(
      async () => {
        // Without a draft this is null, and the form starts from its new application alone, since
        // spreading null adds nothing.
        const oldData = (await draft().read()) ?? null;
        this.router.jumpToPage(form as string, { title, data: chosen, oldData });
      },
      { loading: false },
    );
  };

  private openRules = () => this.router.jumpToPage('travelApplicationRule', { title: '出差申请规则说明' });

  private renderForm(form: keyof typeof forms, source: typeof this.Images.rectangleCopy3.source) {
    return (
      <TouchableOpacity
        role="button"
        aria-label={forms[form].title}
        style={styles.form}
        onPress={() => this._actionToEdit(form)}
      >
        <Image source={source} style={styles.picture} />
      </TouchableOpacity>
    );
  }

  render() {
    const { data, orgnizationName, isFetching } = this.state;
    // Shared by both rows below: with posts the row opens the picker, without them it asks the
    // server again.
    const row = { title: '所属业务组织', value: orgnizationName, placeholder: '请选择' };
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '出差申请' })}
        <PullScrollView style={{ flex: 1 }} refreshing={isFetching} onRefresh={this.refresh}>
          {data.length ? (
            <PickerField
              title="所属业务组织"
              data={data.map(({ orgnizationName: name }) => ({ label: name, value: name }))}
              cols={1}
              value={orgnizationName ? [orgnizationName] : undefined}
              onOk={([name]) => this.setState({ orgnizationName: `${name}` })}
            >
              <SelectValueRow {...row} />
            </PickerField>
          ) : (
            <TravelTextRow {...row} touchFun={this.refresh} />
          )}
          <TravelTextRow title="出差申请规则说明" touchFun={this.openRules} />
          {this.renderForm('businessTripEdit', this.Images.rectangleCopy3.source)}
          {this.renderForm('BTEOfOverseas', this.Images.rectangleCopy2.source)}
        </PullScrollView>
      </View>
    );
  }
}

export const TravelEntryPage = tracked(trackEventNames.Track_TravelApplication, TravelEntry);

const styles = StyleSheet.create({
  form: { marginTop: 20, marginHorizontal: 25 },
  picture: { width: '100%', aspectRatio: 2.38, borderRadius: 8 },
});
