import { BasePage } from '@app/components/base';
import { SwitchRow } from '@app/components/formRow';
import { isOn, nameOfModule, type PushModuleSetting, saveModule } from './modules';

/** What the pages with switches of the push service have in common. */
export abstract class PushPage<P, S = {}> extends BasePage<'setting', P, S> {
  protected abstract modules: readonly PushModuleSetting[];
  protected abstract show(modules: readonly PushModuleSetting[]): void;
  /** Ends when the service has heard of all that was switched. */
  protected sending: Promise<unknown> = Promise.resolve();

  /** They move at once, and those that the service does not switch go back. */
  protected switchTo(chosen: readonly PushModuleSetting[], isOn: boolean) {
    const [first] = chosen;
    if (!first || this.life.isBusyWith(first.id)) return;
    const put = (changed: readonly PushModuleSetting[]) =>
      this.show(this.modules.map((module) => changed.find(({ id }) => id === module.id) ?? module));
    const switched = chosen.map((module) => ({ ...module, moduleSwitch: isOn ? 1 : 2 }));
    put(switched);
    const save = async () => {
      const answers = await Promise.allSettled(switched.map(saveModule));
      const refused = answers.find((answer) => answer.status === 'rejected');
      if (!refused) return;
      put(chosen.filter((_, at) => answers[at].status === 'rejected'));
      throw refused.reason;
    };
    this.sending = Promise.all([this.sending, this.busily(save, { work: first.id, loading: false })]);
  }

  protected renderSwitch = (module: PushModuleSetting) => (
    <SwitchRow
      key={module.id}
      title={nameOfModule(module)}
      checked={isOn(module)}
      onCallBack={(isOn) => this.switchTo([module], isOn)}
    />
  );
}
