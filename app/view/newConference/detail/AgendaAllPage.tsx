/*
 * Shows the agenda it was given as a page of its own, without loading anything; a missing agenda
 * becomes an empty timeline.
 */
import { BasePage } from '@app/components/base';
import { View } from 'react-native';
import type { Agenda } from '../conference';
import { AgendaTimeline } from './AgendaTimeline';

/** Every day of a conference. */
export class AgendaAllPage extends BasePage<'newConference', { agendas?: Agenda }> {
  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '全部议程' })}
        <AgendaTimeline agendas={this.props.agendas ?? {}} />
      </View>
    );
  }
}
