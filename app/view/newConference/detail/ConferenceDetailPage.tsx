import { BasePage } from '@app/components/base';
import { NetworkErrorView } from '@app/components/lists';
import { NoticePopup } from '@app/components/noticePopup';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { View } from 'react-native';
import type { ConferenceDetail, ConferenceItem, MaterialItem } from '../conference';
import { ConferenceGuide } from './ConferenceGuide';

interface State {
  details?: ConferenceDetail;
  isFetching: boolean;
  fetchIsError: boolean;
  /** How the last sign-in ended. */
  ModalTitle: string;
  /** It is still to be read. */
  createrModal: boolean;
}

/** One conference with all that its visitors need, and their sign-in by code. */
export class ConferenceDetailPage extends BasePage<'newConference', ConferenceItem, State> {
  state: State = { isFetching: true, fetchIsError: false, ModalTitle: '', createrModal: false };

  componentDidMount() {
    this.load(true);
    this.hear('meetSignModalShow', ({ title }) => this.setState({ ModalTitle: title, createrModal: true }));
  }

  private load(loading: boolean) {
    this.fetch<ConferenceDetail>({
      url: `${this.apis.getConferenceDetail}?code=${this.props.code}`,
      loading,
      take: (details) => this.setState({ details, isFetching: false, fetchIsError: false }),
      failed: () => this.setState({ isFetching: false, fetchIsError: true }),
    });
  }

  private scan = () =>
    this.router.jumpToPage('scanCode', { title: this.strings.scan, IM: true, scenes: 'meetSign' });

  private openMaterial = ({ url, name }: MaterialItem) => {
    const opened = this.life.wait();
    void this.utils.fileOperate(url, name, false, opened);
  };

  private renderContent() {
    const { details, isFetching, fetchIsError } = this.state;
    if (isFetching) return null;
    if (fetchIsError || !details)
      return <NetworkErrorView errMessage={this.strings.errorHint} onRetry={() => this.load(false)} />;
    return <ConferenceGuide details={details} onMaterial={this.openMaterial} />;
  }

  render() {
    const { fetchIsError, ModalTitle, createrModal } = this.state;
    const { itemTitle, meetingDetail, scan } = this.strings;
    const { nav_scan_right } = this.Images.icon_navBtn;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar(
          fetchIsError
            ? { title: meetingDetail }
            : {
                title: itemTitle,
                rightButton: this.renderRightButton({
                  images: [{ source: nav_scan_right.source, label: scan, onPress: this.scan }],
                }),
              },
        )}
        {this.renderContent()}
        <BottomSpace />
        {createrModal && (
          <NoticePopup
            isShow
            title={ModalTitle}
            selectModalClose={() => this.setState({ ModalTitle: '', createrModal: false })}
          />
        )}
        {this.renderLoading()}
      </View>
    );
  }
}
