import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { Image } from '@app/components/kit/Image';
import { eventBus } from '@app/services/events';
import { ask } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { createRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ComplaintListItem, type ComplaintTask, keyOf, keysOf } from '../complaints';
import { BlockHeader, RadioRow } from '../home/rows';
import { ProblemPickerPopup, type ProblemTreeNode } from './ProblemPickerPopup';
import type { SpaceLayoutNode } from './SpaceLayoutPage';
import {
  bodyOf,
  classNames,
  classOf,
  clearData,
  entriesIn,
  entriesOf,
  type FlatEntries,
  flatOf,
  hasDescription,
  hasSpaces,
  isMadeOf,
  joinedNode,
  listed,
  noEntries,
  problemOf,
  type TaskClass,
  type TaskDetail,
  type TaskEntries,
  type Variant,
} from './task';

interface TaskParams {
  data: ComplaintListItem;
  /** The task to change. */
  taskCollection?: ComplaintTask;
  /** Gives the tasks that the complaint has got since this was opened, or all of them. */
  added?: (isAll?: boolean) => Promise<ComplaintTask[]>;
}

interface TaskState {
  taskType: TaskClass;
  entries: Readonly<Record<TaskClass, TaskEntries>>;
  isDescription: boolean;
  isLoading: boolean;
}

const LONGEST_REMARK = 500;

/** Adds a task to a complaint, or changes one. */
abstract class TaskEditPage extends BasePage<'complainManage', TaskParams, TaskState> {
  state: TaskState = {
    taskType: 0,
    entries: { 0: noEntries, 1: noEntries, 2: noEntries },
    isDescription: false,
    isLoading: !!this.props.taskCollection,
  };
  protected abstract variant: Variant;
  private picker = createRef<ProblemPickerPopup>();
  private draft = draftOf<Kept<FlatEntries>>('complaintTask');

  private questionOf = (code?: string) => ({
    url: this.variant === 'commercial' ? this.apis.getCommercialTaskDetails : this.apis.getTaskDetails,
    body: { ...keysOf(this.props.data), ProblemTaskCode: code },
  });

  /** Otherwise it was an earlier page: what that has sent was there before this one. */
  private hasTried = false;

  /** Colleagues may have added others meanwhile. */
  private codeOfSent = async (sent: ReturnType<typeof bodyOf>) => {
    for (const { code } of (await this.props.added?.(!this.hasTried)) ?? []) {
      const task = await ask<TaskDetail>(this.questionOf(code));
      if (task && isMadeOf(sent, task)) return code;
    }
  };

  private delivery = new Delivery(this.props.taskCollection ? undefined : this.codeOfSent);

  private detail = this.loaded<TaskDetail>({
    url: () => this.questionOf().url,
    body: () => this.questionOf(this.props.taskCollection?.code).body,
    arrived: (detail) => {
      const taskType = this.variant === 'commercial' ? 0 : classOf(detail);
      this.setState({ taskType, isLoading: false });
      this.enter(entriesOf(detail), taskType);
    },
  });

  componentDidMount() {
    if (this.props.taskCollection) this.detail.load();
  }

  private get entries() {
    return this.state.entries[this.state.taskType];
  }

  private enter(change: Partial<TaskEntries>, taskType = this.state.taskType) {
    this.setState(({ entries }) => ({
      entries: { ...entries, [taskType]: { ...entries[taskType], ...change } },
    }));
  }

  private chooseClass = (chosen: TaskClass) => {
    const { taskType, entries } = this.state;
    if (chosen === taskType) return;
    this.setState({
      taskType: chosen,
      entries: this.props.taskCollection ? clearData(entries, chosen) : entries,
    });
  };

  private chooseSpaces = () => {
    const onSelectDone = (nodes: readonly SpaceLayoutNode[]) =>
      this.enter({ spaces: nodes.map(({ name, code }) => ({ name, code })) });
    const scene = this.variant === 'notOnline' ? 'cmSpaceLayoutListNot' : 'cMSpaceLayoutList';
    this.router.jumpToPage(scene, { onSelectDone });
  };

  private pick(isDescription: boolean) {
    const code = this.entries.category?.code;
    if (isDescription && !code) return this.toast('请先选择问题分类');
    this.setState({ isDescription }, () => this.picker.current?.show(isDescription ? code : undefined));
  }

  private queryOf = (code?: string) => {
    const { isDescription, taskType } = this.state;
    const { getCommercialProblemInfo, getProblemConfigureInfo, getProblemConfigureInfoNot } = this.apis;
    const below = code ? { Code: code } : {};
    if (this.variant === 'commercial') {
      const leaf = isDescription ? { Isleaf: false } : {};
      return {
        url: getCommercialProblemInfo,
        body: { complaintCode: this.props.data.code, ...below, ...leaf },
      };
    }
    return {
      url: this.variant === 'notOnline' ? getProblemConfigureInfoNot : getProblemConfigureInfo,
      body: { ProblemType: taskType, Isleaf: !isDescription, ...below },
    };
  };

  private takeProblem = (chosen: readonly ProblemTreeNode[]) => {
    const [first] = chosen;
    const isList = this.variant === 'notOnline';
    if (this.state.isDescription) {
      this.enter({ description: isList ? joinedNode(chosen) : { code: first.code, name: first.name } });
    } else {
      const category = { code: first.code, name: first.name, isPicked: true };
      // Other problems belong to another category.
      this.enter({ category, description: undefined });
    }
  };

  private save = () => {
    const { data: complaint, taskCollection: task } = this.props;
    const { taskType: taskClass, isLoading } = this.state;
    if (isLoading) return;
    const { variant, entries } = this;
    const problem = problemOf(variant, taskClass, entries);
    if (problem) return this.toast(problem);
    const isNotOnline = variant === 'notOnline';
    const url = isNotOnline ? this.apis.addTaskNotOnline : this.apis.addTask;
    void this.busily(async () => {
      const body = bodyOf({ variant, complaint, task, taskClass, entries });
      const bodyFor = (TaskCode = '') => ({ ...body, TaskCode });
      await this.delivery.send((made) => {
        this.hasTried = true;
        return { url, by: 'post', body: bodyFor(task?.code ?? made) };
      });
      void this.draft.drop();
      eventBus.emit(isNotOnline ? 'cm_refresHomeNotOnline' : 'cm_refresHome');
      this.router.jumpPop();
    });
  };

  private renderPick(title: string, label: string, value: string | undefined, onPress: () => void) {
    return (
      <View key={title} style={styles.block}>
        <BlockHeader title={title} />
        <TouchableOpacity role="button" style={styles.pick} onPress={onPress}>
          <View style={styles.button}>
            <Image source={this.Images.addBtn_icon.source} style={styles.icon} />
            <Text style={styles.link}>{label}</Text>
          </View>
          {!!value && <Text style={styles.value}>{value}</Text>}
        </TouchableOpacity>
      </View>
    );
  }

  private renderForm(): ReactNode {
    const { taskType } = this.state;
    const { spaces, category, description, remark } = this.entries;
    return (
      <ScrollView keyboardShouldPersistTaps="handled">
        {this.variant !== 'commercial' && (
          <RadioRow
            label="投诉分类"
            options={classNames.map((label, value) => ({ label, value: value as TaskClass }))}
            value={taskType}
            onChange={this.chooseClass}
          />
        )}
        {hasSpaces(this.variant, taskType) &&
          this.renderPick('空间布局', '选择空间布局', listed(spaces), this.chooseSpaces)}
        {this.renderPick('问题分类', '选择问题分类', category?.name, () => this.pick(false))}
        {hasDescription(this.variant, taskType) &&
          this.renderPick('问题描述', '选择问题描述', description?.name, () => this.pick(true))}
        <View style={styles.block}>
          <BlockHeader title="备注" />
          <AutoGrowTextInput
            value={remark}
            placeholder="请输入备注(限制500字)"
            aria-label="备注"
            maxLength={LONGEST_REMARK}
            onChangeText={(text) => this.enter({ remark: text })}
            style={styles.remark}
          />
        </View>
      </ScrollView>
    );
  }

  render() {
    const { isLoading, isDescription, taskType, entries } = this.state;
    const { data, taskCollection: task } = this.props;
    const addTitle = this.variant === 'notOnline' ? '新增' : this.strings.CMAdd;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: task ? '编辑任务' : addTitle,
          rightButton: this.renderRightButton({ title: '完成', onPress: this.save }),
        })}
        {isLoading ? this.detail.render(() => null) : this.renderForm()}
        <ProblemPickerPopup
          ref={this.picker}
          queryOf={this.queryOf}
          isDescription={isDescription}
          isMultiple={this.variant === 'notOnline'}
          onSelectDone={this.takeProblem}
        />
        {!isLoading && (
          <KeptEntries
            draft={this.draft}
            of={`${keyOf(data)}/${task?.code ?? ''}`}
            entries={flatOf(taskType, entries)}
            delivery={this.delivery}
            onRestore={(kept) => this.setState(entriesIn(kept))}
            isSending={() => this.life.isBusy}
          />
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

export class ResidentialTaskPage extends TaskEditPage {
  protected variant = 'residential' as const;
}

export class CommercialTaskPage extends TaskEditPage {
  protected variant = 'commercial' as const;
}

export class NotOnlineTaskPage extends TaskEditPage {
  protected variant = 'notOnline' as const;
}

const styles = StyleSheet.create({
  block: { marginTop: 10 },
  pick: { paddingHorizontal: 16, paddingBottom: 12, backgroundColor: color.container },
  button: { flexDirection: 'row', alignItems: 'center', minHeight: 32 },
  icon: { width: 18, height: 18, marginRight: 5 },
  value: { marginLeft: 23, fontSize: 14, lineHeight: 22, color: color.textPrimary },
  remark: {
    minHeight: 80,
    paddingHorizontal: 16,
    paddingTop: 4,
    paddingBottom: 12,
    backgroundColor: color.container,
  },
  link: { fontSize: 14, color: color.primary },
});
