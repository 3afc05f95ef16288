import { type Employee, employeesOf, findEmployee } from '../company/employees';
import type { Flow } from '../process/flows';
import type { World } from '../types';

/** What the form of each program tells, beside its subject. */
const fields: Record<string, Record<string, string>> = {
  费用报销单: { 报销金额: '2,680.00 元', 费用类别: '差旅费', 出差城市: '苏州、杭州', 收款方式: '工资卡' },
  用印申请: { 印章: '公司公章', 文件份数: '一式四份', 用印方式: '现场用印', 是否外带: '否' },
  请假申请: { 假别: '年休假', 天数: '2 天', 工作交接: '已与同组同事交接' },
  采购申请: { 预算金额: '46,800.00 元', 采购方式: '三方比价', 到货期限: '15 个工作日' },
  合同审批: { 合同金额: '1,260,000.00 元', 合同期限: '一年', 付款方式: '按季度支付' },
  付款申请: { 付款金额: '83,500.00 元', 收款单位: '青禾园林养护有限公司', 付款方式: '银行转账' },
  资产盘点: { 盘点范围: '集团总部办公设备', 盘点方式: '扫码逐件核对', 完成期限: '十个工作日' },
  签报: { 紧急程度: '普通', 主送: '集团办公室' },
};

export const formFields = ({ programName, sheet }: Flow) =>
  Object.entries(sheet?.fields ?? fields[programName] ?? {}).map(([label, value]) => ({ label, value }));

/** Who had the flow before this user, and who has it afterwards. One that was started here had nobody before. */
export function approversOf(
  world: World,
  { resourceID, drafterId, sheet }: Flow,
  userId?: string,
): [before: Employee | undefined, after: Employee] {
  if (sheet) return [undefined, findEmployee(world, sheet.nextId)!];
  const people = employeesOf(world).filter(({ id }) => id !== drafterId && id !== userId);
  const start = [...resourceID].reduce((sum, character) => sum + character.charCodeAt(0), 0);
  return [people[start % people.length], people[(start * 7 + 3) % people.length]];
}

/** Colleagues who help with a program's forms. */
export const helpersOf = (world: World, { programName }: Flow) =>
  programName === '费用报销单' || programName === '付款申请'
    ? employeesOf(world)
        .filter(({ organizationId, position }) => organizationId === '103' && !position.includes('总监'))
        .slice(0, 2)
    : [];
