import { ReachButtons } from '@app/components/addressBook/ReachButtons';
import { dial, writeMail } from '@app/components/addressBook/reach';
import { BasePage, tracked } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { FlatList } from '@app/components/kit/FlatList';
import { EmptyDataView } from '@app/components/lists';
import { MainButton } from '@app/components/widgets/MainButton';
import { HeadPhoto } from '@app/components/workbench/HeadPhoto';
import { globals } from '@app/services/globals';
import { ask, Refusal } from '@app/services/request/ask';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

interface ServiceStaffEntry {
  /** Address of the photo. */
  UserHead?: string;
  DisplayName?: string;
  Mail?: string;
  /** May begin with the country's code. */
  MP?: string;
}

const KEY = 'serviceData';
const MOBILE_LENGTH = 11;

interface ServiceParams {
  /** Handed over by its openers; the page does without. */
  IM?: 'true';
  /** Leads on to the feedback. */
  ShowButton?: boolean;
}

/** Who helps with the app. Open to those who cannot sign in, too. */
class ServiceStaff extends BasePage<'setting', ServiceParams> {
  private staff = this.loaded<ServiceStaffEntry[]>({
    from: async () => {
      const stored = await globals.storageUtil.getValue(KEY).catch(() => undefined);
      return Array.isArray(stored) ? stored : this.askServer();
    },
    errorText: this.strings.TabMine.alertRequestFail,
  });

  componentDidMount() {
    this.staff.load();
  }

  /** The list comes as a text within the answer. They change rarely: it is asked for once. */
  private async askServer(): Promise<ServiceStaffEntry[]> {
    const answer = await ask({ url: this.apis.serviceUrl, isBare: true });
    let staff: unknown;
    try {
      staff = typeof answer === 'string' ? JSON.parse(answer) : answer;
    } catch {
      // No list.
    }
    if (!Array.isArray(staff)) throw new Refusal(undefined, answer);
    globals.storageUtil.setKeyValue(KEY, staff).catch(this.log);
    return staff;
  }

  private renderPerson = ({ item }: { item: ServiceStaffEntry }) => {
    const { UserHead, DisplayName, Mail, MP } = item;
    return (
      <View style={styles.row}>
        <HeadPhoto url={UserHead} size={50} radius={6} />
        <Text numberOfLines={2} style={styles.name}>
          {DisplayName}
        </Text>
        <View style={styles.reach}>
          <ReachButtons
            name={DisplayName}
            onMail={() => writeMail(Mail ?? '')}
            onCall={() => dial(MP?.slice(-MOBILE_LENGTH))}
          />
        </View>
      </View>
    );
  };

  render() {
    const { TabMine } = this.strings;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: TabMine.service })}
        {this.staff.render((staff) => (
          <FlatList
            data={staff}
            renderItem={this.renderPerson}
            keyExtractor={(_, at) => at}
            usualRowHeight={70}
            ItemSeparatorComponent={DividerLine}
            ListEmptyComponent={<EmptyDataView message={TabMine.noServicePerson} />}
          />
        ))}
        {this.props.ShowButton && (
          <MainButton
            title={this.config.MyHome.feedBack}
            style={styles.button}
            onPress={() => this.router.jumpToPage('feedBackIndex')}
          />
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

export const ServicePage = tracked(trackEventNames.Track_ServicePage, ServiceStaff);

const styles = StyleSheet.create({
  row: {
    height: 70,
    paddingLeft: 16,
    paddingRight: 8,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
  },
  name: { flex: 1, marginHorizontal: 12, fontSize: 16, lineHeight: 22, color: color.textPrimary },
  reach: { flexDirection: 'row-reverse' },
  button: { position: 'absolute', left: 16, right: 16, bottom: 40 },
});
