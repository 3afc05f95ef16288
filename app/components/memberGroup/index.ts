export { MemberGroupField } from './MemberGroupField';
