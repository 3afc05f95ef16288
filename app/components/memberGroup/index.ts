export { MemberGroupField, type MemberGroupFieldProps } from './MemberGroupField';
