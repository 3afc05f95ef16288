export { FlowList } from './FlowList';
export { newFlowTabs, withCounts, withSelected } from './flowCounts';
export { flowTabs } from './flowRecords';
