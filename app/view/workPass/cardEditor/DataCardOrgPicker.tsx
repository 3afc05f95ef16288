/*
 * Lets the user pick a project from two columns, organisations on the left and their projects on
 * the right. A tap on an organisation only changes which projects are listed; a tap on a project
 * reports it to the parent and closes the sheet. Once there is search text, the organisation
 * column goes and findProjects works with that text. What is searched and browsed is the picker's
 * own state, while the current project belongs to the parent.
 */
import { BasePage } from '@app/components/base';
import { SearchField } from '@app/components/kit/SearchField';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type DataCardProject, findProjects, isCurrent, type OguGroup } from './projects';
import { Sheet } from './Sheet';

interface Props {
  visible: boolean;
  setVisible: (visible: boolean) => void;
  data: OguGroup[];
  project?: DataCardProject;
  /**
   * The parent is expected to take over the project and pass it back as the prop, which moves the
   * highlight.
   */
  updateProject: (project: DataCardProject) => void;
}

interface State {
  searchText: string;
  /** Organisation whose projects are listed; empty: that of the current project. */
  chosenOguCode: string;
}

/** Picks the organisation or project whose figures the data card shows. */
export class DataCardOrgPicker extends BasePage<'main', Props, State> {
  /**
   * DataCard keeps the picker mounted while it is closed, so both values are still there when the
   * sheet opens again.
   */
  state: State = { searchText: '', chosenOguCode: '' };

  /**
   * Reports the project before closing. The browsed organisation stays as it is, and so does the
   * search text.
   */
  private choose(item: DataCardProject) {
    this.props.updateProject(item);
    this.props.setVisible(false);
  }

  /**
   * The keys of the project rows join both codes, so the same project code under two organisations
   * does not clash.
   */
  render() {
    const { visible, setVisible, data, project } = this.props;
    const { searchText, chosenOguCode } = this.state;
    // Without a current project there is no organisation to start from, and without groups there
    // is nothing to list. The sheet is then not drawn even if visible is true.
    if (!project || data.length === 0) return null;
    // Falls back to the current project's organisation until the user taps another. With a current
    // project in A, A is listed first; after a tap on B the projects of B are listed, though the
    // current project is still the one in A.
    const browsed = chosenOguCode || project.oguCode;
    return (
      <Sheet title="组织机构选择" visible={visible} onClose={() => setVisible(false)}>
        <SearchField
          value={searchText}
          onChangeText={(text) => this.setState({ searchText: text })}
          style={styles.search}
        />
        <View style={styles.columns}>
          {!searchText && (
            <ScrollView style={styles.fill}>
              {data.map(({ oguCode, oguName }) => (
                <TouchableOpacity
                  key={oguCode}
                  role="button"
                  style={[styles.item, oguCode === browsed && styles.ground]}
                  onPress={() => this.setState({ chosenOguCode: oguCode })}
                >
                  <Text
                    numberOfLines={2}
                    style={[
                      styles.organization,
                      { color: oguCode === browsed ? color.primary : color.textPrimary },
                    ]}
                  >
                    {oguName}
                  </Text>
                </TouchableOpacity>
              ))}
            </ScrollView>
          )}
          <ScrollView style={{ flex: 2 }}>
            {findProjects(data, searchText, browsed).map((item) => (
              <TouchableOpacity
                key={`${item.oguCode}/${item.mergeProjectCode}`}
                role="button"
                style={styles.item}
                onPress={() => this.choose(item)}
              >
                <Text
                  numberOfLines={2}
                  style={[
                    styles.name,
                    { color: isCurrent(item, project) ? color.primary : color.textPrimary },
                  ]}
                >
                  {item.mergeProjectName}
                </Text>
              </TouchableOpacity>
            ))}
          </ScrollView>
        </View>
      </Sheet>
    );
  }
}

/**
 * The columns share the width 1 to 2, so a sheet 360 wide gives 120 to the organisations and 240
 * to the projects. During a search the right column is alone and takes the full width.
 */
const styles = StyleSheet.create({
  search: { marginHorizontal: 16, marginBottom: 10 },
  columns: { flex: 1, flexDirection: 'row' },
  item: { height: 48, paddingHorizontal: 10, alignItems: 'center', justifyContent: 'center' },
  organization: { fontSize: 13, textAlign: 'center' },
  name: { fontSize: 14, fontWeight: '600', textAlign: 'center' },
  fill: { flex: 1, backgroundColor: color.background },
  ground: { backgroundColor: color.container },
});
