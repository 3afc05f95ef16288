import { BasePage } from '@app/components/base';
import { ScrollView, View } from 'react-native';
import { type Participant, PersonViewComponent } from './ParticipantGrid';

/** Everybody who takes part. */
export class DisplayAllParticipant extends BasePage<'bookMeeting', { data?: readonly Participant[] }> {
  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '全部参会人员' })}
        <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingTop: 10, paddingBottom: 20 }}>
          <PersonViewComponent data={this.props.data} displayType="allShow" />
        </ScrollView>
      </View>
    );
  }
}
