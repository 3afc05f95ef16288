import { BasePage } from '@app/components/base';
import { MainButton } from '@app/components/widgets/MainButton';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';
import type { CustomerProperty } from '../../records';
import { PropertyButtons } from './PropertyButtons';
import { type ChosenKind, hasParts, loadParts } from './properties';

interface CustomerTypeParams {
  setType: (type: CustomerProperty) => void;
}

interface State extends ChosenKind {
  /** Finer kinds; they come when they are first needed. */
  parts: CustomerProperty[];
}

const MARGIN = 16;
const GAP = 20;
const tint = { wordColor: color.textPureWhite, backColor: color.primary };

/** What kind of customer somebody is. */
export class CRMCustomerType extends BasePage<'crm', CustomerTypeParams, State> {
  state: State = { parts: [] };

  private properties = this.loaded<CustomerProperty[]>({
    url: () => this.apis.getTabData,
    body: () => ({ includeAll: false }),
  });

  componentDidMount() {
    this.properties.load();
  }

  private tap = (property: CustomerProperty) => {
    const { code, parts } = this.state;
    if (!hasParts(property)) return this.setState({ code: property.code, child: undefined });
    const closes = code === property.code;
    this.setState({ code: closes ? undefined : property.code, child: undefined });
    if (closes || parts.length) return;
    void this.busily(async () => this.setState({ parts: await loadParts() }), { work: 'parts' });
  };

  private confirm = () => {
    const { parts, code, child } = this.state;
    const property = this.properties.data?.find((each) => each.code === code);
    if (!property) return this.toast('请选择一个类型再确定');
    const part = hasParts(property) ? parts.find((each) => each.code === child) : null;
    if (part === undefined) return this.toast('请选择一个子类型再确定');
    this.props.setType({ ...property, child: part });
    this.router.jumpPop();
  };

  render() {
    const { parts } = this.state;
    const room = this.windowWidth - 2 * MARGIN - 2 * GAP;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '选择标签' })}
        <View style={styles.page}>
          {this.properties.render((properties) => (
            <PropertyButtons
              properties={properties}
              parts={parts}
              chosen={this.state}
              onProperty={this.tap}
              onPart={({ code }) => this.setState({ child: code })}
              width={Math.floor((room / Math.max(1, properties.length)) * 100) / 100}
              gap={GAP}
              tint={tint}
            />
          ))}
        </View>
        <MainButton isBar title="确定" style={styles.confirm} onPress={this.confirm} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: 30, paddingHorizontal: MARGIN, backgroundColor: color.container },
  confirm: { minHeight: 44 },
});
