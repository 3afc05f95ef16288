/*
 * Builds the tabs of a conference from its details: a fixed set first, then those that appear only
 * when they have content. The agenda tab shows just the current day and links to the page with all
 * days. The scrollEnabled flag from outside goes to the list in each tab, so that they and the
 * page around them take turns at scrolling.
 */
import { BasePage, daily } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { newConference as strings } from '@app/services/strings/newConference';
import { color } from '@app/services/theme';
import dayjs from 'dayjs';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ConferenceDetail, MaterialItem } from '../conference';
import { AgendaTimeline } from './AgendaTimeline';
import { ConferenceTrafficList } from './ConferenceTrafficList';
import { ConferenceWorkerList } from './ConferenceWorkerList';
import { DiscussTeamList } from './DiscussTeamList';
import { NoticeMaterialView } from './NoticeMaterialView';

interface ConferenceTabsProps {
  details: ConferenceDetail;
  onMaterial: (material: MaterialItem) => void;
  /** False: a finger on a list moves the page around it. */
  scrollEnabled: boolean;
}

/** Agenda of the day, staff, traffic and, where there are any, groups and materials. */
class Tabs extends BasePage<'', ConferenceTabsProps> {
  /**
   * Has to be written just like the agenda's keys, zeros included: the third of May is "05月03日".
   * It is set when the component is created, and it holds no year.
   */
  private today = dayjs().format('MM月DD日');

  private renderAgenda() {
    const { details, scrollEnabled } = this.props;
    const agenda = details.agenda ?? {};
    // Undefined when the agenda has no such day. An empty day is treated alike below, with the
    // note instead of a list.
    const today = agenda[this.today];
    // The link to all days depends on the whole agenda, so it also stands on a day without
    // entries. The key null turns into the text "null", by which AgendaTimeline knows to leave out
    // the heading; another key would bring one back.
    return (
      <>
        <View style={styles.agendaHead}>
          <Text style={styles.agendaTitle}>当日议程</Text>
          {Object.keys(agenda).length > 0 && (
            <TouchableOpacity
              role="button"
              hitSlop={12}
              style={styles.all}
              onPress={() => this.router.jumpToPage('agenda_all', { agendas: agenda })}
            >
              <Text style={styles.faintText}>{'全部议程\u00a0'}</Text>
              <Image source={this.Images.NCF_arrow.source} style={styles.arrow} />
            </TouchableOpacity>
          )}
        </View>
        {today?.length ? (
          <AgendaTimeline agendas={{ null: today }} scrollEnabled={scrollEnabled} />
        ) : (
          <View style={styles.nothing}>
            <Text style={styles.note}>当日暂无议程</Text>
          </View>
        )}
      </>
    );
  }

  render() {
    const { details, onMaterial, scrollEnabled } = this.props;
    const { worker, bus, notice } = details;
    // Null and undefined both become an empty list, so the lengths below can be read.
    const teams = details.teams ?? [];
    const materials = details.materialList ?? [];
    // These tabs stand even when their lists are empty.
    const tabs = [
      { label: strings.meetingAgenda, content: this.renderAgenda() },
      {
        label: strings.meetingWorker,
        content: <ConferenceWorkerList workers={worker ?? []} scrollEnabled={scrollEnabled} />,
      },
      {
        label: strings.bus,
        content: <ConferenceTrafficList lines={bus ?? []} scrollEnabled={scrollEnabled} />,
      },
    ];
    // Added after the fixed tabs, so the positions of those do not depend on the data.
    if (teams.length)
      tabs.push({
        label: '分组讨论',
        content: <DiscussTeamList teams={teams} scrollEnabled={scrollEnabled} />,
      });
    // Either one is enough: a notice without materials brings the tab, and so do materials without
    // a notice.
    if (notice || materials.length)
      tabs.push({
        label: '须知&材料',
        content: (
          <NoticeMaterialView
            notice={notice}
            materials={materials}
            onMaterial={onMaterial}
            scrollEnabled={scrollEnabled}
          />
        ),
      });
    // The label is both the tab's text and its key, so no two tabs may have the same one.
    return this.renderScrollableTabView(
      tabs.map(({ label, content }) => (
        <View key={label} tabLabel={label} style={{ flex: 1 }}>
          {content}
        </View>
      )),
    );
  }
}

export const ConferenceTabs = daily(Tabs);

const styles = StyleSheet.create({
  agendaHead: {
    minHeight: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: StyleSheet.hairlineWidth,
    backgroundColor: color.container,
    borderColor: color.divider,
  },
  agendaTitle: { fontSize: 15, fontWeight: '500', color: color.textPrimary },
  all: { flexDirection: 'row', alignItems: 'center' },
  arrow: { width: 12, height: 12 },
  nothing: { height: 100, alignItems: 'center', justifyContent: 'center' },
  faintText: { fontSize: 13, color: color.textLevel },
  note: { fontSize: 14, color: color.textSecondary },
});
