import { oldMessageScenes } from '@app/view/message/tabScenes';
import { approvalScenes } from '@app/view/process/tabScenes';
import { cardEditorScenes } from '@app/view/workPass/cardEditor/scenes';
import { workPassScenes } from '@app/view/workPass/scenes';

export const tabVodOrorScenes = [
  ...workPassScenes,
  ...approvalScenes,
  ...cardEditorScenes,
  ...oldMessageScenes,
];
