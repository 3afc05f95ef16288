import { type Hub, rows } from '../webApps/hub';

const chengjian: Hub = {
  title: '澄鉴',
  intro: '企业工商信息、股权关系与风险提示',
  colour: '#3a5fcd',
  sections: [
    {
      title: '最近查询',
      rows: rows(`
        青禾园林养护有限公司 | 杭州 · 存续 | 低风险 | 注册资本 1,000 万元；无被执行记录；近三年合作 12 次
        远山幕墙工程有限公司 | 苏州 · 存续 | 关注 | 注册资本 5,000 万元；今年新增一起合同纠纷；建议签约前复核履约保函
        恒川建材贸易有限公司 | 广州 · 存续 | 低风险 | 注册资本 800 万元；无股权出质`),
    },
    {
      title: '风险提示',
      rows: rows(`
        股权变更 2 家 | 本周新增 | 今天
        司法文书 1 份 | 远山幕墙工程有限公司 | 周一`),
    },
  ],
};

/** What stands behind the entries of the work home, by the key of the host and the path. */
export const hubs: Record<string, Hub> = {
  'BrantelGroupWebApp ProductLine/default.htm': {
    title: '产品库',
    intro: '标准户型、立面与造价指引，随项目更新',
    colour: '#0f7fd6',
    sections: [
      {
        title: '产品系',
        rows: rows(`
          望潮系 | 滨水住宅，面向改善家庭 | 12 个项目 | 户型：105、128、143、176 ㎡；立面：浅灰石材与铝板；建安造价：4,650 元/㎡
          云栖系 | 低密墅居，依山就势 | 5 个项目 | 户型：210、260、320 ㎡；立面：深灰瓦屋面与砂岩；建安造价：7,200 元/㎡
          岚汇系 | 城市综合体，商业与办公 | 4 个项目 | 标准层：1,800 ㎡；净高：2.9 米；建安造价：8,900 元/㎡`),
      },
      {
        title: '最近更新',
        rows: rows(`
          望潮 128 户型 4.0 版 | 厨房与阳台打通，收纳增加 2.1 ㎡ | 昨天
          公区精装标准 | 电梯厅与入户门厅的材料清单 | 周二
          海绵城市做法图集 | 下凹绿地与透水铺装 | 上周`),
      },
    ],
  },
  'ViewCreation ': {
    title: '视图营造',
    intro: '示范区实景与效果图，可用于汇报材料',
    colour: '#2a9d8f',
    sections: [
      {
        title: '本周更新',
        rows: rows(`
          杭州望潮府 | 示范区实景 | 36 张 | 入口水景、样板间与屋顶花园；拍摄于本周一，晴
          苏州云栖里 | 庭院与会所 | 28 张 | 三进院落与林下步道；拍摄于上周五，多云
          广州岚汇中心 | 商业街夜景 | 19 张 | 主入口、连廊与灯光调试；拍摄于上周四晚`),
      },
    ],
  },
  'CapitalWeb capital/chengjian': chengjian,
  'CapitalWeb chengjian': chengjian,
  'ProjectWeb OmbrixWebApp/capital-mobile-app': {
    title: '项目管理',
    intro: '在管项目 6 个，本月节点完成率 92%',
    colour: '#d9772b',
    sections: [
      {
        title: '在管项目',
        rows: rows(`
          望潮府二期 | 主体结构 18 / 26 层 | 正常 | 下一节点：主体封顶，还有 47 天；本周用工 312 人；质量巡检 2 项待整改
          云栖里 | 精装修样板间验收中 | 正常 | 下一节点：示范区开放，还有 12 天；软装进场 80%
          岚汇中心 | 幕墙安装 | 延期 3 天 | 下一节点：外立面亮相；台风影响吊篮施工，已增加一个班组`),
      },
    ],
  },
  'FundWeb OmbrixWebApp/capital-fund-mobile-app': {
    title: '基金管理',
    intro: '在管基金 2 只，已投项目 11 个',
    colour: '#7a5af0',
    sections: [
      {
        title: '在管基金',
        rows: rows(`
          岚峰一号城市更新基金 | 存续中，2028 年到期 | 18.6 亿元 | 已投项目 4 个；本季度分配 3,200 万元；净值 1.12
          岚峰物流基金 | 存续中，2030 年到期 | 24.0 亿元 | 已投项目 7 个；平均出租率 94%；净值 1.07`),
      },
    ],
  },
  'ReportServer BIReport/decision/url/mobile/bi/view': {
    title: '集团待办报表',
    intro: '本周待办 128 件，已办结 109 件',
    colour: '#1f7ae0',
    sections: [
      {
        title: '平均用时',
        rows: rows(`
          费用报销 | 46 件 | 4.2 小时
          合同审批 | 21 件 | 11.8 小时
          用印申请 | 33 件 | 3.6 小时
          采购申请 | 28 件 | 7.9 小时`),
      },
    ],
  },
  'ReportServer BIReport/decision/url/mobile': {
    title: 'BI管理系统',
    intro: '经营看板，每日 8:00 更新',
    colour: '#3a5fcd',
    sections: [
      {
        title: '经营看板',
        rows: rows(`
          销售看板 | 签约、回款与去化 | 今天 | 本月签约完成计划的 92%；回款率 91%；住宅去化周期 9.6 个月
          投资看板 | 拿地、投委会与在途项目 | 今天 | 本月过会 3 个项目；在途项目 11 个；土地投资占全年计划的 78%
          运营看板 | 节点、成本与交付 | 昨天 | 节点完成率 92%；动态成本偏差 0.8%；本季度交付 2,140 户`),
      },
    ],
  },
  'ReportServer FineReport/decision': {
    title: 'FR管理系统',
    intro: '报表目录',
    colour: '#12a5b8',
    sections: [
      {
        title: '我的报表',
        rows: rows(`
          资金日报 | 每日 9:00 更新 | 今天 | 昨日收款 4,860 万元；昨日付款 2,310 万元；账面余额 18.4 亿元
          回款周报 | 每周一更新 | 周一 | 本周回款 2.1 亿元；完成周计划 97%
          工程月报 | 每月 3 日更新 | 本月 | 在建面积 126 万㎡；节点完成率 92%`),
      },
    ],
  },
  'ReportServer FineReport/ReportServer/view/form': {
    title: 'dezi',
    intro: '各城市公司本月填报 6 / 7',
    colour: '#2dbe8c',
    sections: [
      {
        title: '填报情况',
        rows: rows(`
          杭州公司 | 方伟民 | 已填报
          苏州公司 | 月度数据 | 已填报
          广州公司 | 月度数据 | 待填报`),
      },
    ],
  },
  'BrantelGroupWebApp BusinessSchool/index.htm': {
    title: '商业学院',
    intro: '商业运营公开课，学完可得 2 学分',
    colour: '#f0a020',
    sections: [
      {
        title: '课程目录',
        rows: rows(`
          商圈调研方法 | 第一讲 · 陆知远 | 32 分钟 | 客群、动线与竞品三张表；附调研问卷模板
          主力店招商 | 第二讲 · 沈嘉禾 | 41 分钟 | 从意向到签约的五个节点；三份谈判记录
          开业筹备清单 | 第三讲 · 韩东升 | 28 分钟 | 倒排九十天的一百二十件事`),
      },
    ],
  },
  'BrantelGroupWebApp Examination/index.htm': {
    title: '健康体检',
    intro: '本年度体检可预约至月底',
    colour: '#2dbe8c',
    sections: [
      {
        title: '可选体检中心',
        rows: rows(`
          安和体检滨江中心 | 江南大道 288 号 | 余 46 位 | 周一至周六 7:30 – 10:30；请携带身份证，空腹前往
          安和体检城西中心 | 文三路 461 号 | 余 18 位 | 周一至周五 7:30 – 10:00；提供早餐
          市民医院体检科 | 解放路 88 号 | 余 7 位 | 周二、周四 8:00 – 10:00；需提前三天预约`),
      },
      {
        title: '体检套餐',
        rows: rows(`
          标准套餐 | 28 项，公司承担 | 免费
          深度套餐 | 另含胃肠镜与心脏彩超 | 自付 680 元`),
      },
    ],
  },
  'BrantelGroupWebApp Welfare/index.htm': {
    title: '积分福利',
    intro: '可用积分 1,200',
    colour: '#e8574b',
    sections: [
      {
        title: '可以兑换',
        rows: rows(`
          员工餐厅午餐券 | 当月有效 | 150 积分
          双人电影票 | 全市影院通用 | 600 积分
          中秋礼盒 | 九月起发放 | 900 积分
          健身月卡 | 总部 B1 健身房 | 1,000 积分`),
      },
    ],
  },
};
