import { ask } from '@app/services/request/ask';
import { sectionsOf } from './categories';
import { FoundPage } from './FoundPage';
import { FIRST } from './SearchResultSection';

/** What a company has published. */
export class CompanyResultPage extends FoundPage<{ company: string }> {
  protected async ask() {
    const { company } = this.props;
    return sectionsOf(await ask({ url: this.apis.urlNewsSearch, body: { count: FIRST, company } }));
  }

  protected onMore = (typeName: string) => {
    const { company } = this.props;
    this.router.jumpToPage('informationSearchMore', { params: { company }, title: company, typeName });
  };
}
