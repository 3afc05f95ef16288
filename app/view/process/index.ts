export { FlowList } from './FlowList';
export { timeBlock } from './FlowRow';
export { newFlowTabs, withCounts, withSelected } from './flowCounts';
export { type FlowRecord, flowTabs } from './flowRecords';
