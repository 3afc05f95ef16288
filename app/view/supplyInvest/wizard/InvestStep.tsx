import { MainButton } from '@app/components/widgets/MainButton';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { StyleSheet } from 'react-native';
import { BottomBar } from '../BottomBar';
import { InvestForm, type Values } from '../form/InvestForm';
import { type InvestScene, investStepNavigator, type OpenForm } from '../steps';

interface StepProps {
  scenes: InvestScene;
}

/** The frame of every step: saved on the way on and back to the hub, and left unsaved after a question only. */
export abstract class InvestStep<K extends object = {}> extends InvestForm<StepProps, K> {
  protected form: OpenForm = { code: '', ...globals.investParam, scenes: this.props.scenes };
  protected kept = this.keepAs(this.form);
  protected type = this.form.typeInvest;
  /** By which the server knows the industry. */
  protected ids = { code: this.form.code, industryCode: this.form.industryCode };
  private isGoingOn = false;

  protected abstract save(values: Values): Promise<unknown>;

  protected async send(values: Values) {
    const { next } = investStepNavigator.jumpPopPage(this.props.scenes);
    const isGoingOn = this.isGoingOn && next;
    await this.save(values);
    return isGoingOn ? () => eventBus.emit('investSceneAddListen', next) : investStepNavigator.submitPop;
  }

  private goOn = () => {
    // Read as soon as the form is sent, or not at all.
    this.isGoingOn = true;
    this.apply();
    this.isGoingOn = false;
  };

  protected foot() {
    const { pop, next } = investStepNavigator.jumpPopPage(this.props.scenes);
    const goBack = () => investStepNavigator.jumpPop(() => pop && eventBus.emit('investSceneAddListen', pop));
    return (
      <BottomBar>
        {pop && <MainButton isFramed title="上一步" style={styles.button} onPress={goBack} />}
        {next && <MainButton title="下一步" style={styles.button} onPress={this.goOn} />}
      </BottomBar>
    );
  }
}

const styles = StyleSheet.create({ button: { flex: 1 } });
