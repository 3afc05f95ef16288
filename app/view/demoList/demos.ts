import type { PageOf } from '@app/services/sceneRouter';

interface DemoRow {
  title: string;
  scene: string;
  /** Absent: the scene is another feature's. */
  component?: () => Promise<PageOf<'deliveryCheckRoom'>>;
}

export const DATA: readonly DemoRow[] = [
  {
    title: 'RecorderDemo',
    scene: 'RecorderDemo',
    component: () => import('./device/RecorderDemo').then((m) => m.RecorderDemo),
  },
  {
    title: 'VideoDemo',
    scene: 'VideoDemo',
    component: () => import('./device/VideoDemo').then((m) => m.VideoDemo),
  },
  {
    title: 'BaiduMapDemo',
    scene: 'BaiduMapDemo',
    component: () => import('./device/MapDemo').then((m) => m.MapDemo),
  },
  {
    title: 'AntdMobileDemo',
    scene: 'AntdMobileDemo',
    component: () => import('./widgets/WidgetDemo').then((m) => m.WidgetDemo),
  },
  {
    title: 'VEVTaskList',
    scene: 'VEVTaskList',
    component: () => import('./tasks/VEVTaskList').then((m) => m.VEVTaskList),
  },
  {
    title: 'MarloDemo',
    scene: 'MarloDemo',
    component: () => import('./tasks/MarloDemo').then((m) => m.MarloDemo),
  },
  {
    title: 'CalvexDemo',
    scene: 'CalvexDemo',
    component: () => import('./tasks/CalvexDemo').then((m) => m.CalvexDemo),
  },
  {
    title: 'AnimateDemo',
    scene: 'AnimateDemo',
    component: () => import('./pictures/AnimateDemo').then((m) => m.AnimateDemo),
  },
  {
    title: 'OCRDemo',
    scene: 'OCRDemo',
    component: () => import('./pictures/OCRDemo').then((m) => m.OCRDemo),
  },
  {
    title: 'CropDemo',
    scene: 'CropDemo',
    component: () => import('./pictures/CropDemo').then((m) => m.CropDemo),
  },
  {
    title: 'ImageUtil',
    scene: 'ImageUtil',
    component: () => import('./pictures/ImageUtil').then((m) => m.ImageUtil),
  },
  { title: 'NewMeetingEditPro', scene: 'newMeetingEditPro' },
  {
    title: 'DocViewDemo',
    scene: 'DocViewDemo',
    component: () => import('./device/DocViewDemo').then((m) => m.DocViewDemo),
  },
];
