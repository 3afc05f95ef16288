const forbidden = /[\s\-%{}！·（）【】“”：；，》￥、。‘’—…\u4E00-\u9FA5]/;
const special = /[~!#$^&*()_+=:;'<>?,./@`"]/;

/** What the group's directory takes: 12 to 20 characters with a letter, a digit and a special character. */
export const isStrongPassword = (text: string) =>
  text.length >= 12 &&
  text.length <= 20 &&
  !forbidden.test(text) &&
  /[a-z]/i.test(text) &&
  /\d/.test(text) &&
  special.test(text);
