import { BasePage } from '@app/components/base';
import type { Picture } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView } from '@app/components/lists';
import { ShareSheet } from '@app/components/share';
import { hasChatApp, linkCard } from '@app/components/sharePanel/chatApp';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { MainButton } from '@app/components/widgets/MainButton';
import { SectionHeader } from '@app/components/widgets/SectionHeader';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { commonStrings } from '@app/services/strings';
import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { PeopleGrid } from '../PeopleGrid';
import { invitationLink } from './invitation';

interface DiscussTeamInfo {
  title: string;
  beginDate: string;
  endDate: string;
  /** Where the group meets. */
  addreddRemark?: string;
  persons?: { title: string; isMe?: boolean }[] | null;
  peopleRemark?: string;
}

const timeText = (date?: string) => dateText(date, 'MM月DD日 HH:mm');

/** One discussion group of a conference, and the invitation to it. */
export class GroupDiscussDetailPage extends BasePage<'newConference', { id: string }> {
  private sheet = createRef<ShareSheet>();
  private team = this.loaded<DiscussTeamInfo>({
    url: () => `${this.apis.getDiscussTeamInfo}?tid=${this.props.id}&userId=${globals.userInfo?.id}`,
    failText: this.config.alertRequestFail,
  });

  componentDidMount() {
    this.team.load();
  }

  private get card() {
    return {
      Name: '分组讨论会议邀请',
      Summary: this.team.data?.title,
      PageUrl: invitationLink(this.props.id, this.apis.getDiscussTeamInfo),
    };
  }

  /** The sheet closes once the chat app is done, whatever the user did there. */
  private invite = async () => {
    if (!(await hasChatApp())) return;
    await host.ChatApp.shareToSession(linkCard(this.card)).catch(() => {});
    this.sheet.current?.hide();
  };

  private renderFact(icon: Picture, text?: string) {
    return (
      <View style={styles.fact}>
        <Image source={icon.source} style={styles.icon} />
        <Text numberOfLines={1} style={styles.factText}>
          {text}
        </Text>
      </View>
    );
  }

  private renderTeam({ title, beginDate, endDate, addreddRemark, persons, peopleRemark }: DiscussTeamInfo) {
    const { NCF_clock, NCF_location } = this.Images;
    return (
      <>
        <View style={styles.part}>
          <Text style={styles.title}>{title}</Text>
          {this.renderFact(NCF_clock, timeText(beginDate))}
          {this.renderFact(NCF_clock, timeText(endDate))}
          {this.renderFact(NCF_location, addreddRemark)}
        </View>
        {persons?.length ? (
          <>
            <SectionHeader backgroundColor={color.background} />
            <View style={styles.part}>
              <Text style={styles.heading}>参会人员</Text>
              <PeopleGrid people={persons} />
            </View>
          </>
        ) : null}
        {peopleRemark ? (
          <>
            <SectionHeader backgroundColor={color.background} />
            <View style={styles.part}>
              <Text style={styles.heading}>会议须知</Text>
              <Text style={styles.remark}>{peopleRemark}</Text>
            </View>
          </>
        ) : null}
        {!persons?.length && !peopleRemark && <EmptyDataView style={styles.empty} />}
      </>
    );
  }

  private renderContent = (team: DiscussTeamInfo) => {
    return (
      <>
        <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.content}>
          {this.renderTeam(team)}
          <BottomSpace />
        </ScrollView>
        <MainButton title="分享" onPress={() => this.sheet.current?.show()} style={styles.share} />
        <ShareSheet
          ref={this.sheet}
          {...this.card}
          customShareViews={[
            <TouchableOpacity key="weChat" role="button" style={styles.friends} onPress={this.invite}>
              <Image source={this.Images.icon_share_weChat.source} style={styles.friendsIcon} />
              <Text style={styles.text}>{commonStrings.weChat}</Text>
            </TouchableOpacity>,
          ]}
        />
      </>
    );
  };

  render() {
    return (
      <View style={[this.styles.containerView, styles.ground]}>
        {this.renderNavBar({ title: '分组讨论详情' })}
        {this.team.render(this.renderContent)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // The button lies over the end of the page.
  content: { paddingBottom: 70 },
  part: { padding: 16 },
  title: { marginBottom: 8, fontSize: 18, lineHeight: 26, fontWeight: '700', color: color.textPrimary },
  fact: { minHeight: 28, flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 16, height: 16 },
  factText: { flex: 1, fontSize: 14, lineHeight: 20, color: color.textFive },
  heading: { marginBottom: 12, fontSize: 15, lineHeight: 22, fontWeight: '500', color: color.primary },
  remark: { fontSize: 14, lineHeight: 23, color: color.textPrimary },
  empty: { height: 320 },
  friends: { alignItems: 'center', gap: 10 },
  friendsIcon: { width: 40, height: 40 },
  share: { position: 'absolute', left: 16, right: 16, bottom: 10 },
  text: { fontSize: 12, color: color.textPrimary },
  ground: { backgroundColor: color.container },
});
