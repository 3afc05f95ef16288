import { Images } from '../images';

/** How a node of a plan stands, in the order in which the filters list it. */
export const planStatusMark = [
  { title: '未开始', picture: Images.state_not_start.source },
  { title: '正常进行中', picture: Images.state_working.source },
  { title: '按时完成', picture: Images.state_finish.source },
  { title: '延迟进行中', picture: Images.state_delay.source },
  { title: '延迟完成', picture: Images.state_delay_finish.source },
  { title: '预计延期', picture: Images.state_predict_delay.source },
];

export type StatusMark = (typeof planStatusMark)[number];

export const markNamed = (title: unknown) => planStatusMark.find((mark) => mark.title === title);
