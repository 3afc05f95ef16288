import { ask } from '@app/services/request/ask';
import { toQueryString } from '@app/services/request/query';
import { categories, itemsOf } from './categories';
import { FoundPage } from './FoundPage';

interface CategoryResultParams {
  /** What is looked for. */
  params: { keyword: string } | { company: string };
  /** Name of the category. */
  typeName: string;
}

/** Everything that was found in one category. */
export class CategoryResultPage extends FoundPage<CategoryResultParams> {
  protected async ask() {
    const { params, typeName } = this.props;
    const category = categories[typeName];
    if (!category) return [];
    const url = `${category.list}?${toQueryString({ ...params, ...category.fields })}`;
    return [{ name: typeName, data: itemsOf(await ask({ url })) }];
  }
}
