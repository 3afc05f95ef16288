export const requestFailedText = '请求失败，请重试';
export const requestTimedOutText = '请求超时，请重试';
/** For an application that may be there although its answer was lost. */
export const perhapsSentText = '上次提交没有收到回应，可能已经成功。请先查看，以免重复。仍要再次提交吗？';
