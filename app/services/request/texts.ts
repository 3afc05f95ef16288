export const requestFailedText = '请求失败，请重试';
export const requestTimedOutText = '请求超时，请重试';
