import { commonWorkScenes } from '@app/view/commonWork/scenes';
import { photoBrowserScenes } from '@app/view/photoBrowser/scenes';
import { flowDetailScenes } from '@app/view/process/detail/scenes';
import { processScenes } from '@app/view/process/scenes';
import { scanCodeScenes } from '@app/view/scanCodeAndOcr/plain/scenes';
import { treasureBoxScenes } from '@app/view/treasureBox/scenes';
import { webViewScenes } from '@app/view/webView/scenes';

export const commonScenes = [
  ...photoBrowserScenes,
  ...commonWorkScenes,
  ...processScenes,
  ...flowDetailScenes,
  ...webViewScenes,
  ...scanCodeScenes,
  ...treasureBoxScenes,
];
