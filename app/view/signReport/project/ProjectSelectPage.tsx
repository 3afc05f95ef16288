import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { BackKey } from '@app/components/kit/backKey';
import { FlatList } from '@app/components/kit/FlatList';
import { Image } from '@app/components/kit/Image';
import { ListSheet } from '@app/components/kit/ListSheet';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { SearchField } from '@app/components/kit/SearchField';
import { NetworkErrorView } from '@app/components/lists';
import { DropDownMenu } from '@app/components/widgets/DropDownMenu';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { SignProjectItem } from '../records';

interface Organization {
  name: string;
}

/** Who answers for the projects, and a part of their name or city. */
interface Asked {
  orgName?: string;
  projectName?: string;
  cityName?: string;
}

interface State {
  /** Absent until the server has answered for the first time. */
  organizations?: readonly Organization[];
  organization?: Organization;
  projects: readonly SignProjectItem[];
  keyWord: string;
  searchKind: string;
  /** Why there is nothing to choose from. */
  problem?: string;
}

const kinds: Record<string, 'projectName' | 'cityName'> = { 项目: 'projectName', 城市: 'cityName' };
const [BY_PROJECT] = Object.keys(kinds);

/** Finds the project that a report is about, organisation by organisation. */
export class ProjectSelectPage extends BasePage<
  'signReport',
  { callback: (project: SignProjectItem | null) => void },
  State
> {
  state: State = { projects: [], keyWord: '', searchKind: BY_PROJECT };
  private organizationSheet = createRef<PopupPage>();

  componentDidMount() {
    this.load();
  }

  private lastAsked: Asked = {};

  private load = (asked: Asked = {}) => {
    this.lastAsked = asked;
    this.setState({ projects: [], problem: undefined });
    const given = Object.entries(asked).filter(([, value]) => value);
    this.fetch<{ orgList?: Organization[] | null; projectList?: SignProjectItem[] | null } | null>({
      url: this.apis.urlForProjectList,
      kind: 'projects',
      body: Object.fromEntries(given.map(([name, value]) => [name, encodeURIComponent(value)])),
      loading: true,
      take: (found) => {
        const organizations = found?.orgList ?? [];
        this.setState(({ organizations: before, organization }) => ({
          organizations,
          organization: before ? organization : organizations[0],
          projects: found?.projectList ?? [],
        }));
      },
      failed: (problem, { isTold }) => {
        if (isTold) this.toast(problem);
        this.setState({ problem });
      },
    });
  };

  private choose(project: SignProjectItem | null) {
    this.props.callback(project);
    this.router.jumpPop();
  }

  private leave = () => (this.state.organizations ? this.router.jumpPop() : this.choose(null));

  private chooseOrganization = (organization: Organization) => {
    this.setState({ organization });
    this.load({ orgName: organization.name });
  };

  private search = () => {
    const { organization, keyWord, searchKind } = this.state;
    if (!keyWord) return this.toast('请输入搜索内容');
    host.Keyboard.dismiss();
    this.load({ orgName: organization?.name, [kinds[searchKind]]: keyWord });
  };

  private renderSearch() {
    const { organization, keyWord, searchKind } = this.state;
    return (
      <>
        <TouchableOpacity
          role="button"
          aria-label={`组织 ${organization?.name ?? ''}`}
          style={styles.organization}
          onPress={() => this.organizationSheet.current?.show()}
        >
          <Text numberOfLines={1} style={[styles.name, styles.plain]}>
            {organization?.name}
          </Text>
          <Image source={this.Images.arowr.source} style={styles.arrow} />
        </TouchableOpacity>
        <View style={styles.search}>
          <DropDownMenu
            title={searchKind}
            data={Object.keys(kinds).map((label) => ({ label }))}
            setTableData={(label) => this.setState({ searchKind: label })}
          />
          <SearchField
            maxLength={20}
            value={keyWord}
            style={{ flex: 1 }}
            onChangeText={(text) => this.setState({ keyWord: text.trim() })}
          />
          <TouchableOpacity role="button" style={styles.button} onPress={this.search}>
            <Text style={styles.buttonText}>搜索</Text>
          </TouchableOpacity>
        </View>
      </>
    );
  }

  private renderProject = ({ item }: { item: SignProjectItem }) => {
    const line = (text: string, tint = color.textSecondary) => (
      <Text numberOfLines={1} style={[styles.name, { color: tint }]}>
        {text}
      </Text>
    );
    return (
      <TouchableOpacity role="button" style={styles.ground} onPress={() => this.choose(item)}>
        <View style={styles.project}>
          <View style={styles.line}>
            {line(words`开发项目名称：${item.devProjectName}`, color.textPrimary)}
            <Text style={styles.note}>{item.cityName}</Text>
          </View>
          <View style={styles.line}>{line(words`投资项目名称：${item.invProjectName}`)}</View>
          <View style={styles.line}>{line(words`管理架构归属：${item.orgName}`)}</View>
        </View>
        <DividerLine />
      </TouchableOpacity>
    );
  };

  render() {
    const { organizations, projects, problem } = this.state;
    const leftButton = this.renderLeftButton({ onPress: this.leave });
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '选择项目', leftButton })}
        {organizations && this.renderSearch()}
        {problem !== undefined ? (
          <NetworkErrorView errMessage={problem} onRetry={() => this.load(this.lastAsked)} />
        ) : (
          <FlatList
            data={projects}
            keyExtractor={({ projectCode }) => projectCode}
            keyboardShouldPersistTaps="handled"
            renderItem={this.renderProject}
          />
        )}
        <ListSheet
          ref={this.organizationSheet}
          entries={organizations ?? []}
          nameOf={({ name }) => name}
          onPick={this.chooseOrganization}
        />
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  organization: {
    height: 48,
    margin: 12,
    paddingHorizontal: 12,
    borderRadius: 8,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
  },
  name: { flex: 1, fontSize: 14, lineHeight: 20 },
  arrow: { width: 16, height: 16, resizeMode: 'contain' },
  // Its choices open over the projects.
  search: { flexDirection: 'row', alignItems: 'center', zIndex: 1, backgroundColor: color.container },
  button: { height: 44, paddingHorizontal: 16, justifyContent: 'center' },
  project: { margin: 12, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  plain: { color: color.textPrimary },
  buttonText: { fontSize: 15, color: color.primary },
  ground: { backgroundColor: color.container },
  note: { fontSize: 13, color: color.textSecondary },
});
