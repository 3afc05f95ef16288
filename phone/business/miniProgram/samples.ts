/** Names of the group's mini programs, by their ids. */
export const programNames: Record<string, string> = {
  'apply-vacation': '休假申请',
  'employee-health': '员工健康',
  meeting: '会议',
  basement: '地下室',
  ecology: '生态平台',
  'mood-calendar': '心情日历',
  'project-daily': '项目日报',
  'research-data': '研策数据',
  'task-manage': '任务管理',
  'use-weekly': '使用周报',
};

interface SampleCall {
  title: string;
  api: string;
  [field: string]: any;
}

/** What the stand-in page can ask of the app. */
export const sampleCalls: SampleCall[] = [
  { title: '选择联系人', api: 'rn-open-contacts', multipleSelection: true, organizationSelection: false },
  { title: '当前位置', api: 'rn-get-currentLocation' },
  {
    title: '用户信息',
    api: 'rn-getHostAppData',
    scope: { 'userInfo.logonName': '', 'userInfo.displayName': '' },
  },
  { title: '发布动态', api: 'rn-enterpriseCircle-addDynamic' },
  { title: '上传视频', api: 'rn-chooseVideo-upload' },
  { title: '取消上传', api: 'rn-chooseVideo-upload-cancel' },
  { title: '扫一扫', api: 'rn-scanCode' },
  { title: '刷新角标', api: 'rn-refresh-labelNum' },
  { title: '打开通道', api: 'rn-test-channel' },
];
