import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { FilterPanel, type FilterPanelProps } from './FilterPanel';

interface Project {
  name: string;
  times: { time: string }[];
}

const city = (name: string, projects: string[], times = ['一昼夜', '一昼夜', '一昼夜']) => ({
  city: name,
  project: projects.map((project): Project => ({ name: project, times: times.map((time) => ({ time })) })),
});

const cities = [
  city('西安', ['项目1', '项目2'], ['一昼夜1', '一昼夜2', '一昼夜3']),
  city('北京', ['项目1', '项目2']),
  city('上海', ['项目1', '项目3']),
  city('苏州', ['项目1', '项目4']),
  city('无锡', ['项目1', '项目5']),
  city('常州', ['项目5', '项目6']),
  city('天津', ['项目1', '项目7']),
];

interface ProjectFilterResult {
  city: string;
  /** Of the time that was tapped last, in whatever city. */
  project: Project | null;
  time: Project['times'][number] | null;
}

interface ProjectFilterPopupProps extends FilterPanelProps {
  callBack: (result: ProjectFilterResult) => void;
}

export function ProjectFilterPopup({ callBack, ...panel }: ProjectFilterPopupProps) {
  const [chosen, setChosen] = useState(cities[0]);
  const [folded, setFolded] = useState<readonly Project[]>([]);
  const [picked, setPicked] = useState<Omit<ProjectFilterResult, 'city'>>({ project: null, time: null });
  const choose = (next: typeof chosen) => {
    setChosen(next);
    setFolded([]);
  };
  const turn = (project: Project) =>
    setFolded(folded.includes(project) ? folded.filter((each) => each !== project) : [...folded, project]);
  return (
    <FilterPanel {...panel} cancelWidth={LEFT} onConfirm={() => callBack({ city: chosen.city, ...picked })}>
      <View style={[styles.row, styles.line]}>
        <Text style={styles.city}>全部城市</Text>
        <Text style={{ marginLeft: 10 }}>全部项目</Text>
      </View>
      <View style={styles.columns}>
        <ScrollView style={styles.cities}>
          {cities.map((each) => (
            <TouchableOpacity
              key={each.city}
              role="button"
              aria-pressed={each === chosen}
              style={[styles.row, styles.line, each === chosen && styles.chosen]}
              onPress={() => choose(each)}
            >
              <Text style={styles.city}>{each.city}</Text>
            </TouchableOpacity>
          ))}
        </ScrollView>
        <ScrollView style={{ flex: 1 }}>
          {chosen.project.map((project) => {
            const isOpen = !folded.includes(project);
            const arrow = isOpen ? Images.ImageEngine_arrowDown : Images.ImageEngine_right;
            return (
              <View key={project.name}>
                <TouchableOpacity
                  role="button"
                  aria-expanded={isOpen}
                  style={[styles.row, { paddingLeft: 10 }]}
                  onPress={() => turn(project)}
                >
                  <Image source={arrow.source} style={{ width: 20, height: 20 }} />
                  <Text>{project.name}</Text>
                </TouchableOpacity>
                {isOpen &&
                  project.times.map((time, at) => (
                    <TouchableOpacity
                      key={at}
                      role="button"
                      style={[styles.row, { paddingLeft: 50 }]}
                      onPress={() => setPicked({ project, time })}
                    >
                      <Text>{time.time}</Text>
                    </TouchableOpacity>
                  ))}
              </View>
            );
          })}
        </ScrollView>
      </View>
    </FilterPanel>
  );
}

const LEFT = 130;
const styles = StyleSheet.create({
  row: { height: 45, flexDirection: 'row', alignItems: 'center' },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: color.divider },
  columns: { flex: 1, minHeight: 0, flexDirection: 'row' },
  cities: { width: LEFT, flexGrow: 0, backgroundColor: color.background },
  city: { width: LEFT, textAlign: 'center' },
  chosen: { backgroundColor: color.container },
});
