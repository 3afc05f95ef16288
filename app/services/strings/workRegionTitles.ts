/** Titles of the web pages that the work home opens. */
export const workRegionTitles = {
  ITitle_OBInfoShare: '写字楼信息共享平台',
  ITitle_BusinessSchool: '商业学院',
  ITitle_ApplyHoliday: '休假申请',
  ITitle_HolidayChange: '休假变更',
  ITitle_StaffService: '外出申请',
  ITitle_TravelService: '差旅服务',
};
