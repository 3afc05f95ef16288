/*
 * Shows sections by flattening them into one array of header, row and footer entries, which a
 * `FlatList` then renders. Each render builds that array anew, and `scrollToLocation` builds it
 * again to turn a section and row into a flat index. Both go through `entries()`, so the index
 * fits the list only as long as they share that one order. Keys and rendering branch on the `part`
 * of an entry.
 */
import { Component, createRef, type ReactNode } from 'react';
import { FlatList, type FlatListProps, keyOfRecord, type ListPiece, renderPiece } from './FlatList';

export interface ListSection<T> {
  data: readonly T[];
  [field: string]: any;
}

type OwnNames =
  'data' | 'renderItem' | 'keyExtractor' | 'numColumns' | 'getItemLayout' | 'ItemSeparatorComponent';

interface SectionListProps<T, S extends ListSection<T> = ListSection<T>>
  extends Omit<FlatListProps<Entry<T, S>>, OwnNames> {
  sections: readonly S[] | null | undefined;
  renderItem: (row: { item: T; index: number; section: S }) => ReactNode;
  renderSectionHeader?: (info: { section: S }) => ReactNode;
  renderSectionFooter?: (info: { section: S }) => ReactNode;
  /** Between the rows of a section. */
  ItemSeparatorComponent?: ListPiece;
}

/**
 * `index` counts within the section, not within the flat list; headers and footers carry -1.
 */
interface Entry<T, S> {
  part: 'header' | 'row' | 'footer';
  section: S;
  item?: T;
  index: number;
}

/** Rows under headings; like the flat list it keeps only what is in sight in the page. */
export class SectionList<T = any, S extends ListSection<T> = ListSection<T>> extends Component<
  SectionListProps<T, S>
> {
  private list = createRef<FlatList<Entry<T, S>>>();

  getScrollableNode = () => this.list.current!.getScrollableNode();

  /** Without `itemIndex` the section's heading comes to the top. */
  scrollToLocation(to: {
    sectionIndex: number;
    itemIndex?: number;
    animated?: boolean;
    viewOffset?: number;
  }) {
    const { sectionIndex, itemIndex, ...rest } = to;
    const section = this.props.sections?.[sectionIndex];
    const entries = this.entries();
    // Two sections of 2 and 3 rows with headers and no footers lie flat as header 0, rows 1 and 2,
    // header 3, rows 4 to 6; section 1, item 1 is thus found at 5. Without `itemIndex` the
    // section's first entry matches, which is its first row if no headers are rendered. A place
    // that does not exist gives -1 and nothing scrolls.
    const index = entries.findIndex(
      (entry) =>
        entry.section === section &&
        (itemIndex === undefined || (entry.part === 'row' && entry.index === itemIndex)),
    );
    if (index >= 0) this.list.current?.scrollToIndex({ index, ...rest });
  }

  /**
   * Missing sections give an empty list, and a section without `data` still gets its header and
   * footer.
   */
  private entries(): Array<Entry<T, S>> {
    const { sections, renderSectionHeader, renderSectionFooter } = this.props;
    return (sections ?? []).flatMap((section) => [
      ...(renderSectionHeader ? [{ part: 'header' as const, section, index: -1 }] : []),
      ...(section.data ?? []).map((item, index) => ({ part: 'row' as const, section, item, index })),
      ...(renderSectionFooter ? [{ part: 'footer' as const, section, index: -1 }] : []),
    ]);
  }

  /**
   * Rows are keyed by their record alone, headers and footers by the position of their section, as
   * in "header 0".
   */
  private keyOf = ({ part, section, item }: Entry<T, S>) =>
    part === 'row' ? (keyOfRecord(item) as string) : `${part} ${this.props.sections?.indexOf(section)}`;

  /**
   * Separators are drawn here because only the entry tells where a section ends: three rows get
   * two, and none stands next to a header or footer.
   */
  private renderEntry = ({ item: entry }: { item: Entry<T, S> }) => {
    const { renderItem, renderSectionHeader, renderSectionFooter, ItemSeparatorComponent } = this.props;
    const { part, section, index } = entry;
    if (part === 'header') return renderSectionHeader?.({ section });
    if (part === 'footer') return renderSectionFooter?.({ section });
    return (
      <>
        {renderItem({ item: entry.item as T, index, section })}
        {index < section.data.length - 1 ? renderPiece(ItemSeparatorComponent) : null}
      </>
    );
  };

  /**
   * These props are taken out so that the spread hands the flat list none of them; its
   * `renderItem` must be `renderEntry`, which takes entries instead of items.
   */
  render() {
    const {
      sections,
      renderItem,
      renderSectionHeader,
      renderSectionFooter,
      ItemSeparatorComponent,
      ...props
    } = this.props;
    return (
      <FlatList
        {...props}
        ref={this.list}
        data={this.entries()}
        keyExtractor={this.keyOf}
        renderItem={this.renderEntry}
      />
    );
  }
}
