import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { eventBus } from '@app/services/events';
import { ask } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ExternalContactEntry, storedPhoto } from '../contacts';
import { AddLabelPopup } from './AddLabelPopup';
import { chipArea, LabelChip } from './LabelChip';
import {
  type ContactLabelEntry,
  choiceOf,
  joined,
  type LabelChoice,
  labelNamed,
  nameProblem,
  namesIn,
  sortedChoice,
  withLabel,
  withoutLabel,
} from './labels';

interface ContactLabelParams {
  /** Gets the names of the chosen labels, joined by commas. */
  callBack?: (label: string) => void;
  /** In place of it: the contact that is saved with the labels. */
  user?: ExternalContactEntry;
  editorLabelCB?: () => void;
}

interface State extends LabelChoice {
  isLoaded: boolean;
}

/** The labels of an external contact; also makes and deletes labels. */
export class ContactLabelPage extends BasePage<'tabAddressBook', ContactLabelParams, State> {
  state: State = { ...choiceOf(this.props.user?.label), isLoaded: false };
  private adding = createRef<AddLabelPopup>();

  componentDidMount() {
    this.fetch<ContactLabelEntry[]>({
      url: this.apis.contactLabelList,
      loading: true,
      take: (labels) =>
        this.setState((choice) => ({
          ...(Array.isArray(labels) ? sortedChoice(namesIn(this.props.user?.label), labels) : choice),
          isLoaded: true,
        })),
      failed: () => this.setState({ isLoaded: true }),
    });
  }

  /** The labels that the server has: what became of a change whose answer was lost. */
  private newest = () => ask<ContactLabelEntry[]>({ url: this.apis.contactLabelList }).catch(() => undefined);

  private create = (label: string) => {
    const problem = nameProblem(label);
    if (problem) return this.toast(problem);
    const known = labelNamed(this.state, label);
    if (known)
      return this.state.chosen.includes(known) ? undefined : this.setState(withLabel(this.state, known));
    void this.submit<ContactLabelEntry>({
      url: this.apis.contacAddLabel,
      by: 'post',
      body: { label },
      via: async (question) => {
        try {
          return await ask(question);
        } catch (problem) {
          const made = (await this.newest())?.find(({ name }) => name === label);
          if (!made) throw problem;
          return made;
        }
      },
      done: (created) => created && this.setState((choice) => withLabel(choice, created)),
    });
  };

  private askToDelete = async (label: ContactLabelEntry) => {
    const { code: id, name } = label;
    if (!(await this.confirmed('确认删除此标签？', { title: name }))) return;
    void this.submit({
      url: this.apis.contactDeleLabel,
      by: 'post',
      body: { id, name },
      via: async (question) => {
        try {
          return await ask(question);
        } catch (problem) {
          const labels = await this.newest();
          if (!labels || labels.some(({ code }) => code === id)) throw problem;
        }
      },
      accepted: () => eventBus.emit('contactLabelDeleted', name),
      done: () => this.setState(({ own }) => ({ own: own.filter((each) => each !== label) })),
    });
  };

  private finish = () => {
    const { user, callBack, editorLabelCB } = this.props;
    const label = joined(this.state.chosen);
    if (!user) {
      this.router.jumpPop();
      return callBack?.(label);
    }
    void this.submit({
      url: this.apis.contactAddExContact,
      by: 'post',
      body: [{ ...user, label, photo: storedPhoto(user.photo) }],
      accepted: () => {
        // The list may be narrowed to a label.
        eventBus.emit('refreshContact');
        editorLabelCB?.();
      },
      done: () => this.router.jumpPop(),
    });
  };

  private renderHead = (title: string) => (
    <Text role="heading" aria-level={2} style={styles.head}>
      {title}
    </Text>
  );

  private renderChosen = (label: ContactLabelEntry) => (
    <LabelChip
      key={`${label.code}${label.name}`}
      name={label.name}
      isOn
      behind={this.Images.Dcontact_noChoose.source}
      onPress={() => this.setState((choice) => withoutLabel(choice, label))}
    />
  );

  private renderOffered = (label: ContactLabelEntry) => (
    <View key={`${label.code}${label.name}`} style={styles.offered}>
      <LabelChip
        name={label.name}
        before={this.Images.Dcontact_jiahao.source}
        onPress={() => this.setState((choice) => withLabel(choice, label))}
      />
      {label.code && (
        <TouchableOpacity
          role="button"
          aria-label={`删除标签${label.name}`}
          hitSlop={6}
          style={styles.delete}
          onPress={() => this.askToDelete(label)}
        >
          <Image source={this.Images.Dcontact_deleteLabel.source} style={styles.deleteIcon} />
        </TouchableOpacity>
      )}
    </View>
  );

  private renderChoice() {
    const { chosen, fixed, own } = this.state;
    return (
      <ScrollView style={{ flex: 1 }}>
        {this.renderHead('已选标签')}
        <View style={[chipArea, styles.ground]}>
          {chosen.map(this.renderChosen)}
          <TouchableOpacity role="button" aria-label="新建标签" onPress={() => this.adding.current?.show()}>
            <Image source={this.Images.Dcontact_addLabel.source} style={styles.add} />
          </TouchableOpacity>
        </View>
        {this.renderHead('所有标签')}
        <View style={[chipArea, styles.ground]}>{[...fixed, ...own].map(this.renderOffered)}</View>
      </ScrollView>
    );
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '标签',
          rightButton: this.renderRightButton({ title: '完成', onPress: this.finish }),
        })}
        {this.state.isLoaded && this.renderChoice()}
        <AddLabelPopup ref={this.adding} callBack={this.create} />
        {this.renderWaterMark()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  head: { paddingHorizontal: 16, fontSize: 14, lineHeight: 40, color: color.textSecondary },
  offered: { maxWidth: '100%' },
  add: { width: 34, height: 34 },
  delete: { position: 'absolute', top: -8, right: -8 },
  deleteIcon: { width: 18, height: 18 },
  ground: { backgroundColor: color.container },
});
