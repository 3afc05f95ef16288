import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { openConferences } from '@app/view/newConference';
import { StyleSheet, Text, View } from 'react-native';
import { PictureCard } from './PictureCard';
import { ReloadingCard } from './ReloadingCard';

interface Meeting {
  image?: string;
  name?: string;
  startDate?: string;
  endDate?: string;
  city?: string;
}

/** The user's next large conference. */
export class MeetingCard extends ReloadingCard<Meeting> {
  load() {
    const body = { pageIndex: 1, pageSize: 1, type: 'my' };
    this.ask<Meeting[]>(this.apis.getAllConferenceList, body, (list) =>
      this.setState({ data: Array.isArray(list) ? list.slice(0, 1) : [] }),
    );
  }

  private renderFacts({ startDate = '', endDate = '', city }: Meeting) {
    return (
      <View style={styles.facts}>
        <Image source={this.Images.kvzmeeting.source} style={styles.icon} />
        <Text style={styles.fact}>{`${startDate}-${endDate}`}</Text>
        <View style={styles.gap} />
        <Image source={this.Images.kvzaddress.source} style={styles.icon} />
        <Text numberOfLines={1} style={styles.fact}>
          {city}
        </Text>
      </View>
    );
  }

  render() {
    const [meeting] = this.state.data;
    return (
      <PictureCard
        title="会议"
        onMore={this.guarded(() => openConferences())}
        item={
          meeting && {
            picture: meeting.image,
            caption: meeting.name,
            height: 260,
            onPress: this.guarded(() => openConferences(meeting)),
            more: this.renderFacts(meeting),
          }
        }
      />
    );
  }
}

const styles = StyleSheet.create({
  facts: { marginTop: 4, flexDirection: 'row', alignItems: 'center' },
  icon: { width: 14, height: 14, marginRight: 4 },
  fact: { flexShrink: 1, fontSize: 12, lineHeight: 18, color: color.textLevel },
  gap: { flex: 1, minWidth: 12 },
});
