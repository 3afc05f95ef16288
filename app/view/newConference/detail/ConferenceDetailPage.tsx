/*
 * Loads the details of one conference by its code when the page mounts and hands them to the guide
 * that shows them. The page itself keeps only the result of a sign-in, which reaches it as an
 * event and stays in a popup until closed. Opening a material and starting the scanner also happen
 * here, so the views below need only callbacks.
 */
import { BasePage } from '@app/components/base';
import { NoticePopup } from '@app/components/noticePopup';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { View } from 'react-native';
import type { ConferenceDetail, ConferenceItem, MaterialItem } from '../conference';
import { ConferenceGuide } from './ConferenceGuide';

interface State {
  /** How the last sign-in ended. */
  ModalTitle: string;
  /** It is still to be read. */
  createrModal: boolean;
}

/** One conference with all that its visitors need, and their sign-in by code. */
export class ConferenceDetailPage extends BasePage<'newConference', ConferenceItem, State> {
  state: State = { ModalTitle: '', createrModal: false };

  /**
   * The address is a function, so the code is read from the props when it is called, not when this
   * field is set up.
   */
  private conference = this.loaded<ConferenceDetail>({
    url: () => `${this.apis.getConferenceDetail}?code=${this.props.code}`,
    errorText: this.strings.errorHint,
  });

  componentDidMount() {
    this.conference.load();
    // Title and flag are set together, so the popup appears with its text. A second event while it
    // is open replaces the title.
    this.hear('meetSignModalShow', ({ title }) => this.setState({ ModalTitle: title, createrModal: true }));
  }

  /**
   * The scanner is told the scene "meetSign"; nothing comes back through this call, and the page
   * learns of a sign-in by the event it hears.
   */
  private scan = () =>
    this.router.jumpToPage('scanCode', { title: this.strings.scan, IM: true, scenes: 'meetSign' });

  private openMaterial = ({ url, name }: MaterialItem) => {
    const opened = this.life.wait();
    void this.utils.fileOperate(url, name, false, opened);
  };

  render() {
    const { ModalTitle, createrModal } = this.state;
    const { itemTitle, meetingDetail, scan } = this.strings;
    const { nav_scan_right } = this.Images.icon_navBtn;
    // Once loading has met a problem, the bar falls back to the plain title and offers no scan
    // button. The popup is mounted only while its flag is set, and closing it clears the title
    // too.
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar(
          this.conference.problem !== undefined
            ? { title: meetingDetail }
            : {
                title: itemTitle,
                rightButton: this.renderRightButton({
                  images: [{ source: nav_scan_right.source, label: scan, onPress: this.scan }],
                }),
              },
        )}
        {this.conference.render((details) => (
          <ConferenceGuide details={details} onMaterial={this.openMaterial} />
        ))}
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
