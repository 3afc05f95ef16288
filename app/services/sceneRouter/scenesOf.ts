import type { Component, FunctionComponent } from 'react';
import type { SceneEntry } from './types';

/** A function component, or a page class that was written for the module. */
export type PageOf<M extends string> =
  | FunctionComponent<any>
  | (new (
      props: any,
    ) => Component<any, any> & { writtenFor?: (moduleName: M) => void });

interface SceneRow<M extends string> extends Omit<SceneEntry, 'moduleName' | 'component'> {
  component: () => Promise<PageOf<M>>;
}

/**
 * The scenes of a feature. The module name selects the texts and the API table of their pages, so a page that was
 * written for another module does not compile here.
 */
export function scenesOf<M extends string>(moduleName: M, rows: SceneRow<NoInfer<M>>[]): SceneEntry[] {
  return rows.map((row) => ({ ...row, moduleName }));
}
