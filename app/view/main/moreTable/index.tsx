/** Panel of the tabs that are not in the bottom bar. */
export const MoreTableModal = () => null;
