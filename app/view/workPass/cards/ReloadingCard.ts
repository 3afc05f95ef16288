import { globals } from '@app/services/globals';
import { CardPage } from './CardPage';

/** Card of at most one thing. It loads again whenever the column is drawn, and not when the card alone is. */
export abstract class ReloadingCard<T> extends CardPage<{ data: readonly T[] }> {
  state: { data: readonly T[] } = { data: [] };

  componentDidUpdate(before: this['props']) {
    // A new record of properties comes with each drawing of the column.
    if (before !== this.props && globals.userInfo) this.load();
  }
}
