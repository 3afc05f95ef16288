import { BasePage } from '@app/components/base';
import { useDay } from '@app/components/base/daily';
import { ValueLine } from '@app/components/form';
import { DividerLine } from '@app/components/formRow';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { isManager } from '../records';

/** The day that a report is for, which is always the present one. */
const ReportDate = () => (
  <View style={styles.ground}>
    <ValueLine isRight label="报送日期" text={useDay()} />
    <DividerLine />
  </View>
);

/** A page of today's health report. Who manages the reports gets there from here. */
export abstract class ReportPage<P = {}, S = {}> extends BasePage<'covidManagement', P, S> {
  private showManageMent = isManager();

  /** For an answer that the page cannot show. */
  protected closeWith(text: string) {
    this.toast(text);
    this.router.jumpPop();
    return undefined;
  }

  protected renderReport(content: ReactNode) {
    const manage = { title: '管理', onPress: () => this.router.jumpToPage('covidManagement') };
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: '健康报送',
          rightButton: this.showManageMent && this.renderRightButton(manage),
        })}
        <ReportDate />
        {content}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.colorBgGray },
  ground: { backgroundColor: color.container },
});
