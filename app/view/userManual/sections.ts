/*
 * Turns a plain text into the table of the built-in manual when the module is first loaded. Blank
 * lines part the features; in each block the first line is the key, a line with "|" is a step, and
 * another line is a section title. stepOf also builds the picture keys, which screenshot turns
 * into files.
 */
import { pictureFile } from '@app/components/images';

export interface ManualStep {
  /** Empty: pictures alone. */
  name: string;
  images: string[];
}

export interface ManualSection {
  title: string;
  content: ManualStep[];
}

/** Features, their sections, and the steps of each with the numbers of their pictures. */
const text = `
um_information
一、浏览频道
| 1
二、编辑频道
| 2 3 4
三、搜索资讯
| 5 6

um_addressBook
一、查看组织架构
| 1 2
二、标签与保存联系人
| 3 4
三、搜索同事
| 6 5
四、我的部门
| 7

um_bookingRoom
一、预订会议室
选择日期，在空闲时段上按住并拖动 | 1
用单位、人数和设备筛选会议室 | 2
在预订单中选择参会人和提醒 | 3
二、筛选与常用组合
点击右上角的筛选，选择单位、楼层和设备 |
填好后点击保存为常用组合，下次一点即用 | 4 5
三、我的预订
在会议室首页点击我的预订 |
打开一条预订，可以修改或取消 | 6 7

um_workReport
一、收到的与发出的汇报
| 1 2
二、写汇报
点击写汇报，选择日报、周报或月报 | 3 4
从模板开始填写，也可以新建自己的模板 | 5
在汇报详情中点击转发，选择同事后发送 | 6 7

um_attendance
一、打卡
进入打卡范围后，点击圆形按钮打卡 | 1
二、我的考勤
在日历中点击一天，查看当天的打卡记录 | 2 3
有异常时，点击异常一行填写原因 |
三、打卡提醒
打开打卡设置，选择上班和下班的提醒时间 | 4 5
四、极速打卡
开启后，在打卡范围内打开应用即自动打卡 | 6 7

um_tripApplication
一、新建出差申请
| 1 2 3

um_vote
一、投票与问卷
点击右上角新建投票，填写题目和选项后发布 | 1 2 3
新建问卷时可以添加多道题，并设置截止时间 | 4 5 6
在结果页导出数据，或提醒还没有填写的同事 | 7

um_cityData
一、查看城市数据
| 1

um_outApplication
一、填写外出申请
| 1 2
二、提交或保存
| 3
三、修改申请
| 4

um_taskManagement
一、任务列表与搜索
| 1 2 3 4 5 6
二、子任务
| 7 8
三、编辑任务
| 9

un_myInvoice
一、添加发票抬头
| 1
二、分享发票抬头
| 2 3
三、编辑发票抬头
| 4

um_meeting
一、会议详情
| 1
二、扫码签到
| 2
三、更多会议功能请在会议详情中查看
|

um_activity
一、发布活动
点击右上角发布活动，填写时间、地点和介绍 | 1 2
设置报名范围和人数，确认后发布 | 3
二、我的活动
在我的活动中切换我参与的和我发布的 | 4 5
发布人可以管理报名、通知参与人并查看统计 | 6 7 8

um_portrait
一、打开我的人像
| 1
二、拍摄人像
| 2
三、确认并上传
| 3

um_data
一、查看个人资料
| 1
二、个人二维码
| 2 3

um_card
一、我的名片
| 1 2

um_collection
一、我的收藏
| 1

um_setting
一、设置
| 1`;

function stepOf(module: string, line: string): ManualStep {
  const [name, numbers] = line.split('|').map((part) => part.trim());
  // The numbers are joined to the key in their given order: um_vote with "4 5 6" gives um_vote4,
  // um_vote5 and um_vote6. Nothing after the "|" splits into one empty part, which is dropped, so
  // that the step has no pictures.
  return { name, images: numbers.split(' ').flatMap((number) => (number ? `${module}${number}` : [])) };
}

function sectionsOf([module, ...lines]: string[]): [string, ManualSection[]] {
  const sections: ManualSection[] = [];
  for (const line of lines) {
    // A title has to come before the first step of a feature, or at(-1) is undefined and loading
    // the module throws. A title must not contain "|" itself.
    if (line.includes('|')) sections.at(-1)!.content.push(stepOf(module, line));
    else sections.push({ title: line, content: [] });
  }
  return [module, sections];
}

/** By the key of the feature. */
export const manualSectionTable = new Map(
  text
    .trim()
    .split('\n\n')
    .map((part) => sectionsOf(part.split('\n'))),
);

export const screenshot = (key: string) => pictureFile(`userManual/${key}.png`);
