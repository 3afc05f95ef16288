export { roomOfTab } from './roomOfTab';
export { WorkbenchHeader, type WorkbenchHeaderProps } from './WorkbenchHeader';
export { WorkbenchSideMenu } from './WorkbenchSideMenu';
