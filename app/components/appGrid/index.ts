export { AppCell } from './AppCell';
export { AppIcon, NAME_SIZE, nameScale } from './AppIcon';
export { badgeOf } from './badges';
export { SortableSudokuGrid, type SudokuCell } from './SortableSudokuGrid';
