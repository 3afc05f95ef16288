export { roomOfTab } from './roomOfTab';
export { WorkbenchHeader } from './WorkbenchHeader';
export { WorkbenchSideMenu } from './WorkbenchSideMenu';
