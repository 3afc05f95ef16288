export { AppCell, type AppCellProps } from './AppCell';
export { AppIcon, type AppItem } from './AppIcon';
export { badgeOf } from './badges';
export { SortableSudokuGrid, type SudokuCell } from './SortableSudokuGrid';
