import { tracked } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { MainButton } from '@app/components/widgets/MainButton';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { boldTitle } from '../look';
import type { MediaBasicData } from '../records';
import { ContactsPage } from './ContactsPage';
import { HeaderTabs } from './HeaderTabs';
import {
  compared,
  firstHeader,
  hidden,
  type ListHeader,
  type Panel,
  queryOf,
  screened,
  toggled,
  withoutComparison,
} from './header';
import { MediaScreeningPanel } from './MediaScreeningPanel';

/** The library's contacts, compared by a festival and narrowed down by what is ticked. */
class ContactList extends ContactsPage<ListHeader & { choices: MediaBasicData }> {
  state: ListHeader & { choices: MediaBasicData } = { ...firstHeader, choices: {} };
  protected wanted = () => queryOf(this.state);

  componentDidMount() {
    super.componentDidMount();
    this.contacts.reload();
    this.askForChoices();
    this.hear('updateMenuData', this.askForChoices);
  }

  /** Until they come the panel is empty, and later the former ones will do. */
  private askForChoices = () =>
    this.fetch<{ data?: MediaBasicData }>({
      url: this.apis.getMediaBasicData,
      take: (answer) => answer?.data && this.setState({ choices: answer.data }),
      failed: () => {},
    });

  /** Another question: the rows of the former one go. */
  private ask = (header: ListHeader) => this.setState(header, this.contacts.restart);

  private toggle = (panel: Panel) => {
    // What did not come is asked for again.
    if (!this.state.choices.holidayInfo) this.askForChoices();
    this.setState((header) => toggled(header, panel));
  };

  render() {
    const { state: header } = this;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '媒体资源库',
          titleStyle: boldTitle,
          rightButton: this.renderRightButton({
            title: '导出',
            onPress: () => this.router.jumpToPage('resourcesExport'),
          }),
        })}
        <TouchableOpacity
          role="button"
          style={styles.search}
          onPress={() => this.router.jumpToPage('searchMedia')}
        >
          <View style={styles.field}>
            <Image source={this.Images.media_seach.source} style={styles.icon} />
            <Text style={styles.hint}>请输入姓名或媒体名称</Text>
          </View>
        </TouchableOpacity>
        <HeaderTabs
          header={header}
          onNames={() => this.ask(withoutComparison(header))}
          onToggle={this.toggle}
        />
        <View style={styles.list}>
          {this.renderContacts()}
          {header.panel && (
            <MediaScreeningPanel
              header={header}
              basicData={header.choices}
              hide={() => this.setState(hidden(header))}
              sortCallback={(comparison) => this.ask(compared(header, comparison))}
              classificationCallback={(screening) => this.ask(screened(header, screening))}
              resetCallback={() => this.ask(screened(header))}
            />
          )}
        </View>
        <MainButton isBar title="维护" onPress={() => this.router.jumpToPage('resourcesMaintain')} />
        {this.renderLoading()}
      </View>
    );
  }
}

export const MediaRelationsDetails = tracked(trackEventNames.Track_MediaRelations, ContactList);

const styles = StyleSheet.create({
  search: { paddingHorizontal: 16, paddingVertical: 8, backgroundColor: color.container },
  field: {
    minHeight: 32,
    borderRadius: 5,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.colorBgGray,
  },
  icon: { width: 16, height: 16, marginHorizontal: 8, resizeMode: 'contain' },
  hint: { fontSize: 14, color: color.textSecondary },
  list: { flex: 1, minHeight: 0 },
});
