export { AppCell } from './AppCell';
export { AppIcon } from './AppIcon';
export { badgeOf } from './badges';
export { SortableSudokuGrid, type SudokuCell } from './SortableSudokuGrid';
