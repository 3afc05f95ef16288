/**
 * Parses indented text into coded trees once, at module load, and finds nodes by code. The
 * exported trees are built by treeOf with differing prefixes, so codes such as SP1 and PQ1 stay
 * distinct when findNode searches depth first.
 */
export interface TreeNode {
  code: string;
  name: string;
  children: TreeNode[];
}

/** Lines that are indented under others belong to them. */
function treeOf(text: string, prefix: string): TreeNode[] {
  const root: TreeNode = { code: '', name: '', children: [] };
  const path = [root];
  text
    .split('\n')
    .filter((line) => line.trim())
    .forEach((line, at) => {
      // Two leading spaces make one level: 飘窗 has four, so depth 2, and path[2] holds its parent
      // 主卧. A line may go at most one level deeper than the line before it.
      const depth = (line.length - line.trimStart().length) / 2;
      // Blank lines are filtered out before counting, so inserting a category shifts the codes
      // after it.
      const node = { code: `${prefix}${at + 1}`, name: line.trim(), children: [] };
      path[depth].children.push(node);
      path.length = depth + 1;
      path.push(node);
    });
  return root.children;
}

export const spaceLayouts: TreeNode = {
  code: 'root',
  name: '空间布局',
  children: treeOf(
    `室内
  客厅
  主卧
    飘窗
    主卫
  次卧
  厨房
  阳台
公共区域
  电梯厅
  楼梯间
  地下车库
园区
  主入口
  儿童活动区`,
    'SP',
  ),
};

/** Categories and the descriptions under the last of them, by class of complaint. */
export const problemTrees = [
  treeOf(
    `渗漏
  外墙渗漏
    窗边渗水
    墙面返潮
  卫生间渗漏
    楼下顶板渗水
    管根渗水
门窗
  铝合金窗
    开启不畅
    密封胶条脱落
  入户门
    门扇变形
    门锁松动`,
    'PQ',
  ),
  treeOf(
    `物业服务
  保洁不及时
  秩序管理
报修响应
  响应超时
  维修质量`,
    'PS',
  ),
  treeOf(
    `园区规划
  车位配比
  配套设施
户型设计
  采光通风
  收纳空间`,
    'PD',
  ),
];

export const commercialTree = treeOf(
  `空调
  制冷不足
    夏季高峰温度偏高
    风口无风
  噪音
    机组异响
电梯
  等候时间长
    早高峰排队
    单台停运`,
  'PC',
);

export function findNode(nodes: readonly TreeNode[], code: string): TreeNode | undefined {
  for (const node of nodes) {
    const found = node.code === code ? node : findNode(node.children, code);
    if (found) return found;
  }
}
