import { BasePage } from '@app/components/base';
import { View } from 'react-native';
import type { InvestScene } from '../steps';
import { EvaluationSummaryStep } from './EvaluationSummaryStep';
import { FactoryVisitStep } from './FactoryVisitStep';
import { PerformanceContractStep } from './PerformanceContractStep';
import { CompletedVisitStep, ConstructionVisitStep } from './SiteVisitStep';

const steps = {
  kPIContract: PerformanceContractStep,
  constructorKPI: ConstructionVisitStep,
  completeKPI: CompletedVisitStep,
  productInvestInfo: FactoryVisitStep,
  investComment: EvaluationSummaryStep,
};

interface WizardParams {
  /** The step to begin with. */
  scenes: InvestScene;
}

/** The steps of one industry, one at a time in the same place. */
export class InvestWizardPage extends BasePage<'supplyInvest', WizardParams, WizardParams> {
  state = { scenes: this.props.scenes };

  componentDidMount() {
    this.hear('investSceneAddListen', (scenes) => this.setState({ scenes: scenes }));
  }

  render() {
    const { scenes } = this.state;
    const Step = steps[scenes];
    return <View style={this.styles.containerView}>{Step && <Step key={scenes} scenes={scenes} />}</View>;
  }
}
