export interface TreeNode {
  code: string;
  name: string;
}

/** Where somebody is in a tree: the nodes that were opened, the level below each of them, and the level on screen. */
export interface TreeWalk<N extends TreeNode> {
  path: readonly N[];
  /** One more than the path has nodes: the first one is the top. */
  levels: readonly (readonly N[])[];
  at: number;
}

export const atTop = <N extends TreeNode>(top: readonly N[]): TreeWalk<N> => ({
  path: [],
  levels: [top],
  at: 0,
});

/** The node leads on to the level that was shown under it before. */
export const isOpened = <N extends TreeNode>({ path, at }: TreeWalk<N>, { code }: N) =>
  path.length > at && path[at].code === code;

/** Back to a level, as if nothing had been opened below it. */
export const upTo = <N extends TreeNode>({ path, levels }: TreeWalk<N>, at: number): TreeWalk<N> => ({
  path: path.slice(0, at),
  levels: levels.slice(0, at + 1),
  at,
});

export const into = <N extends TreeNode>(
  { path, levels, at }: TreeWalk<N>,
  node: N,
  below: readonly N[],
): TreeWalk<N> => ({
  path: [...path.slice(0, at), node],
  levels: [...levels.slice(0, at + 1), below],
  at: at + 1,
});
