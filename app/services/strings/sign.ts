export const sign = {
  signIn: '打卡',
  myAttendance: '我的考勤',
  gettingLocation: '正在获取您的位置...',
  sure: '确定',
  abnormalSign: '异常打卡',
  abnormalReason: '不在打卡范围内，请选择原因',
  detailReason: '请输入详细说明',
  abnormalExplain: '打卡异常说明',
  selectAbnormal: '请选择异常原因',
  alertMessage:
    '1、异常打卡是指打卡不在打卡范围。\n\n2、如果异常打卡是由客观原因导致的，可进行原因说明，原因包括：公出、出差、请休假等。\n\n3、异常原因填写后，将作为您的考勤记录，您可在“我的考勤”中进行编辑/变更。',
  alertSpeedTitle: '极速打卡说明',
  alertSpeedPunch:
    '1、地点：到达打卡地点定位范围内。\n\n2、时间：上班前2小时~上班卡最晚截止时间12:00点，当过了上班卡最晚截止时间后，就不会极速打卡了。\n\n3、打开移动办公，满足以上条件时，立即收到打卡成功消息。',
  alertSpeedPunch_off:
    '1、地点：到达打卡地点定位范围内。\n\n2、时间：在17:30-24:00时间段内。\n\n3、打开移动办公，满足以上条件时，立即收到打卡成功消息。',
  editAlert: '编辑提醒',
  alertSetting: '打卡提醒设置',
};
