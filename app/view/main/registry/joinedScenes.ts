import { commonWorkScenes } from '@app/view/commonWork/scenes';
import { oldMessageScenes } from '@app/view/message/scenes';
import { photoBrowserScenes } from '@app/view/photoBrowser/scenes';
import { approvalScenes, flowDetailScenes, processScenes } from '@app/view/process/scenes';
import { scanCodeScenes } from '@app/view/scanCodeAndOcr/scenes';
import { treasureBoxScenes } from '@app/view/treasureBox/scenes';
import { webViewScenes } from '@app/view/webView/scenes';
import { cardEditorScenes, workPassScenes } from '@app/view/workPass/scenes';

/** Pages that many features open. */
export const commonScenes = [
  photoBrowserScenes,
  commonWorkScenes,
  processScenes,
  flowDetailScenes,
  webViewScenes,
  scanCodeScenes,
  treasureBoxScenes,
] as const;

/** Pages around the work tab. */
export const tabVodOrorScenes = [workPassScenes, approvalScenes, cardEditorScenes, oldMessageScenes] as const;
