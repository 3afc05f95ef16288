import { BasePage } from '@app/components/base';
import { FormRows, rowsOf } from '@app/components/form';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';
import type { TemplatePerson } from '../records';
import { MembersHeading } from './MembersHeading';

interface Members {
  group: TemplatePerson[];
}

interface TemplateMembersParams extends Partial<Members> {
  disableEdit?: boolean;
  title?: string;
  placeholder?: string;
  /** Gets the members when the user goes back by the arrow. */
  callback: (group: TemplatePerson[]) => void;
}

const { people } = rowsOf<Members>();

/** All members of a template, however many. */
export class TemplateMembersPage extends BasePage<'covidManagement', TemplateMembersParams, Members> {
  state: Members = { group: this.props.group ?? [] };
  private fields = [
    people('group', this.props.title || '选择模板范围', {
      placeholder: this.props.placeholder || '请选择模板范围',
      isCounted: true,
      isFixed: this.props.disableEdit,
      hasOrganizations: true,
    }),
  ];

  private change = (_: string, group: TemplatePerson[]) => this.setState({ group });

  private leave = () => {
    this.props.callback?.(this.state.group);
    this.router.jumpPop();
  };

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: '模板范围',
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        <PullScrollView style={{ flex: 1 }}>
          <MembersHeading title="设置模板范围" text="范围内的用户会收到该自定义模板" />
          <FormRows fields={this.fields} values={this.state} onChange={this.change} />
        </PullScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.colorBgGray } });
