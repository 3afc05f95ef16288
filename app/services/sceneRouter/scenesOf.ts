import type { Component, FunctionComponent } from 'react';
import type { SceneEntry } from './types';

/** A function component, or a page class that was written for the module. */
export type PageOf<M extends string> =
  | FunctionComponent<any>
  | (new (
      props: any,
    ) => Component<any, any> & { writtenFor?: (moduleName: M) => void });

interface AnyRow extends Omit<SceneEntry, 'moduleName' | 'component'> {
  component: any;
}

/** Rows whose pages were written for the module. */
type Written<M extends string, R extends readonly AnyRow[]> = {
  [I in keyof R]: R[I]['component'] extends () => Promise<PageOf<M>> ? unknown : { component: PageOf<M> };
};

/** `row` is a type without a value, by which a jump knows the scene's key and what its page wants. */
type Scene<Row> = SceneEntry & { row?: Row };
export type RowOf<S> = S extends Scene<infer Row> ? NonNullable<Row> : never;

type Props<Load> = Load extends () => Promise<infer Page>
  ? Page extends new (
      props: any,
    ) => { props: infer P }
    ? P
    : Page extends (props: infer P) => unknown
      ? P
      : never
  : never;
/** By the scene's key; those of a key that is put together are not known. */
export type PropsOf<Row extends AnyRow> = {
  [R in Row as string extends R['key'] ? never : R['key']]: Props<R['component']>;
};

/**
 * The scenes of a feature. The module name selects the texts and the API table of their pages, so a page that was
 * written for another module does not compile here.
 */
export function scenesOf<M extends string, const R extends readonly AnyRow[]>(
  moduleName: M,
  rows: R & Written<NoInfer<M>, R>,
): Scene<R[number]>[] {
  return (rows as R).map((row) => ({ ...row, moduleName }));
}
