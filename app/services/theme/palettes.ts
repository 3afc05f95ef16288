/** Colours that are the same by day and by night. */
const always = {
  textSecondary: '#AAAAAA',
  textLevel: '#888888',
  colorBgSecondGray: '#f8f8f8',
  colorGrayText: '#a7a7a7',
  colorPlaceholder: '#a7a7a7',
  colorAlertButton: '#ff6666',
  colorRedMain: '#ff5001',

  meetingStatusAvailable: 'rgba(0,171,255,0.3)',
  meetingStatusOrdered: '#ffaa00',
  meetingStatusUnavailable: '#f5f6f7',
  meetingStatusMyOrder: '#ff6666',
  meetingStatusOrderedbg: 'rgba(0,171,255,0.3)',
  meetingStatusUnavailablebg: 'rgba(245,246,247,1)',
  meetingStatusMyOrderbg: 'rgba(255,102,102,0.3)',
  vacationButton: '#0080FF1A',
  vacationYears: '#FF9500',
  vacationSick: '#FFC7C7',
  vacationWelfare: '#55CC3D',
  vacationPrivate: '#6666FF',

  colorLightPink: '#FEE5E6',
  colorLightGray: '#999999',
  colorBlueLight: '#DDF1FD',
  colorYellowText: '#ffaa00',
  colorYellowLight: '#fff6e5',

  workReportread: '#50E3C2',
  workReportreadNo: '#f00',

  workPassMsgText: '#8E949C',
  workPassTabbarText: '#ffffff',
  workPassScheduleText1: '#FF9500',
  workPassBg: '#0080FF',
  workPassText: '#0080FF',
  workPassText1: '#FF9500',
  workPassText2: '#8E949C',

  addressBookText: '#1787F5',
  addressBookText1: '#FF4C4C',
  addressBookBorder: '#D3D9E0',

  taskManageBg: '#d8dfe6',
  taskManageBorder: '#ced5db',
  taskManageBg1: '#b2e5ff',
  taskManageBg2: '#ffe5b2',
  taskManageBg3: '#ffc9c9',
  taskManageBg4: '#eee',
  scheduleManageBorder: '#E3E7EB',
  scheduleManageText: '#5C6670',

  signInBg: '#0080FF',
  signInBg1: '#33A3FF',
  signInBg2: '#E6F3FF',
  signInBg3: '#FFAA00',
  signInBg4: '#FFF4DE',
  signInBg5: '#BFBFBF',
  signInText: '#5C6670',

  settingBg: '#0080FF',
  settingText: '#5C6670',
  settingText1: '#FF9500',

  questionnaireText: '#FF4444',
  questionnaireText1: '#5C6670',
  questionnaireTextBg: '#E6F3FF',
  questionnaireTextBg1: '#FFECEC',

  projectRecordText: '#5C6670',
  projectRecordBg: '#F2F5F8',

  realMeasureBg1: '#E6F3FF',
  realMeasureBg2: '#FFF4DE',
  realMeasureText: '#5C6670',
  realMeasureText1: '#1FAF72',
  realMeasureText2: '#F0534F',
  realMeasureBorder: '#D3D9E0',
  realMeasureBorder1: '#8CC8FF',
  preValidateText1: '#5C6670',
  preValidateText2: '#FF9500',
  preValidateBg: '#F2F5F8',
  preValidateBg1: '#E6F3FF',

  paymentOrderBg: '#FFB15C',
  paymentOrderBg1: '#FF8800',
  paymentOrderBg2: '#FF7E7E',
  paymentOrderBg3: '#EA4F4F',
  paymentOrderBg4: '#7BCBFF',
  paymentOrderBg5: '#4394FF',

  partnerText1: '#2B3138',
  partnerText2: '#5C6670',
  partnerText3: '#8E949C',
  partnerText4: '#B4BAC2',
  partnerText5: '#0080FF',
  partnerText6: '#33A3FF',
  partnerText7: '#12A5B8',
  partnerText8: '#1FAF72',
  partnerText9: '#55CC3D',
  partnerText10: '#FFAA00',
  partnerText11: '#FF8A1F',
  partnerText12: '#F0534F',
  partnerText13: '#E0528C',
  partnerText14: '#7A6BF0',

  newConferenceBor: '#E3E7EB',
  newConferenceText: '#0080FF',

  marketingReportText: '#144fa0',
  marketingReportText1: '#ff0d25',
  marketingReportText2: '#ff5206',
  marketingReportText3: '#f27503',
  marketingReportText4: '#fab770',
  marketingReportText5: '#2ec7cf',
  marketingReportText6: '#b6a2de',
  marketingReportBg: '#6a7985',
  marketingAllianceText: '#5c79aa',
  marketingAllianceText1: '#5c7a99',
  marketingAllianceBg: '#F0EFF5',
  marketingAllianceBg2: '#4C4C4C',

  circleLineBg: '#8E949C33',
  circleTextInput: '#8E949C',
  circleItemBg: '#0080FF1A',
  isLikeColor: '#FF5A5F',

  logisticsRealEstateText: '#2B3138',
  logisticsRealEstateText1: '#5C6670',
  logisticsRealEstateText2: '#8E949C',
  logisticsRealEstateText3: '#1787F5',
  logisticsRealEstateText4: '#FF9500',
  logisticsRealEstateText5: '#1FAF72',

  buttonWithAccessory: '#4DA6FF',
  buttonGray: '#A3ABB5',
  refreshFooterText: '#8E949C',
  touchableState: 'cdcbcd',
  updatePanelState: '3d3d3d',

  colorBgLightGrey: '#F2F4F7',
  textDarkerPrimary: '#222222',
  textPureWhite: '#ffffff',
  colorTabLineLighter: '#EBEDF0',
  colorImgBackground: '#E9EDF2',
  colorGreyButton: '#C5CBD3',
  textPureBlue: '#0066FF',
  colorBgRed: '#FF4D4F',
  textPureRed: '#FF0000',
  textDeepDark: '#111111',
  colorBgAlmostWhite: '#FAFBFC',
  colorBorderAlmostWhite: '#F0F1F3',
  textLighterSecondary: '#B8BDC4',
  textDarkerTertiary: '#C8CCD2',
  textMandatory: '#FF4D4F',
  textDarkerGrayText: '#7D848C',
  textPureBlack: '#000000',
  transparentBgBlack: 'rgba(0,0,0,0.5)',
  transparentBgBlack2: 'rgba(0,0,0,0.4)',
  colorBgDarkGray: '#9AA2AC',
  colorBgLightGray: '#E3E5E8',
  textDarkerSecondary: '#8A9099',
  textDarkerSecondary2: '#6E757E',
  colorBgTransparentGray: 'rgba(142,148,156,0.16)',
  purple: '#9877FF',
  transparentPurple: 'rgba(152,119,255,0.2)',
  textGreyHint: '#9EA4AC',
  colorBorderLighterGray: '#EBEDF0',
  colorBgMask: 'rgba(0,0,0,0.45)',
  cyan: '#00ABFF',
  transparentCyan: 'rgba(0,171,255,0.2)',
  jadeGreen: '#14B8A6',
  jadeGreen2: '#2CC7A0',
  jadeGreen3: '#7ADBC4',
  transparentJadeGreen2: 'rgba(44,199,160,0.2)',
  darkGreen: '#15803D',
  lightGreen: '#8EDB7A',
  lightOrange: '#FFB35C',
  lightOrange2: '#FF9F40',
  transparentLightOrange2: 'rgba(255,159,64,0.2)',
  colorProgress: '#2DB7F5',
  colorBgBlueGrey: '#E8EEF5',
  colorBgTransparentGrey: 'rgba(142,148,156,0.3)',
  colorBgTransparentWhite: 'rgba(255,255,255,0.6)',
  colorBgBlack: '#000000',
  colorOrange: '#FF8A1F',
  colorTransparentOrange: 'rgba(255,138,31,0.15)',
  colorBgTransparentPrimary: 'rgba(0,128,255,0.4)',
  colorBgTransparentPrimary2: 'rgba(0,128,255,0.3)',
  colorBgTransparentPrimary3: 'rgba(0,128,255,0.1)',
  colorBgTransparentRed: 'rgba(255,77,79,0.15)',
  colorBgLightGray2: '#EEF0F3',
  colorSkyBlue: '#3DA5FF',
  colorLightSkyBlue: '#7CC8FF',
  checkRoomRed: '#e4393c',
  textDeepRed: '#D9363E',
  orange: '#FF9F40',
  green: '#34C26B',

  echartsBlue1: '#0F5FC2',
  echartsBlue2: '#1F83F0',
  echartsBlue3: '#4DA3FF',
  echartsBlue4: '#8AC4FF',
  echartsBlue5: '#C4E1FF',
  toolEchartsBlue: '#3D8BFF',
  toolEchartsPurple: '#8F7CF7',

  timeManagementYellow: '#FFB020',
  timeManagementYellow2: '#FFC44D',
  timeManagementYellow3: '#FFD580',
  timeManagementYellow4: '#FFE3A8',
  timeManagementYellow5: '#FFEFCC',
  timeManagementYellow6: '#FFF7E5',
  timeManagementYellow7: '#B87503',
  timeManagementBlue: '#2F86F6',
  timeManagementBlue2: '#5AA2FA',
  timeManagementBlue3: '#8ABEFC',
  timeManagementBlue4: '#B8D8FE',
  timeManagementBlue5: '#E3F0FF',
  timeManagementBlue7: '#1457AD',
  timeManagementPurple: '#8673F2',
  timeManagementPurple2: '#E9E5FF',
  timeManagementGreen: '#2FB976',
  timeManagementGreen2: '#DDF6E9',
  timeManagementRed: '#F0534F',
  timeManagementPink: '#FFE4E6',

  birthdayText: 'rgb(253 , 155 , 55)',
  inductionText: '#E8590C',
  inductionText1: '#FFE08A',
  inductionText2: '#D9480F',
  inductionText3: '#7A3E12',
  inductionText4: '#1F3F77',
  inductionText5: '#2F6FDB',
};

const day = {
  container: '#ffffff',
  background: '#f5f6f7',
  navigator: '#f0f2f5',
  colorBgWhite: '#ffffff',
  primary: '#0080FF',
  divider: '#dddddd',
  colorTabLine: '#dddddd',
  textPrimary: '#333333',
  textTertiary: '#DDDDDD',
  black: '#000',
  textFive: '#666',
  colorBlueMain: '#0080FF',
  colorBgGray: '#efeff4',
  colorBlackText: '#3b3b3b',
  colorMessageBGBar: '#FFFFFF',
  colorNavBar: '#333333',
  colorBorderGray: '#ddd',
  loginbg: '#fff',
  workPassMsgBg: '#fff',
  workPassCardBg: '#fff',
  workPassTabbarText1: '#333',
  workPassScheduleText: '#565656',
  workPassScheduleText2: '#565656',
  tabBarBorderColor: '#ddd',
  addressBookSearchBg: '#f5f6f7',
  addressBookText2: '#565656',
  addressBookText3: '#030303',
  circleItemBg11: '#F2F2F2',
  circleBg: '#F5F5F5',
  circleItemLine: '#EDEDED',
  circleItemForward: '#F3F3F3',
  circleItemForwardText: '#333333',
  circleItemBg1: '#F2F2F2',
  circleItemText1: '#AAAAAA',
  circleMainBg: '#F3F3F3',
  forwordDynamicBg: '#F3F3F3',
  commentColor: '#666',
  layerBorderColor: '#EDEDED',
  textLighterPrimary: '#666666',
  colorBorderWhite: '#ffffff',
  colorMajorResult: '#18191A',
  colorMoreTable: '#18191A',
  colorMoreTableBackground: '#F5F7FA',
  colorMoreTableText: '#626466',
  timeText: '#ABAFB3',
};

const night: Record<keyof typeof day, string> = {
  container: '#1C1C1E',
  background: '#000000',
  navigator: '#1C1C1E',
  colorBgWhite: '#1C1C1E',
  primary: '#1494FF',
  divider: '#3A3A3C',
  colorTabLine: '#3A3A3C',
  textPrimary: '#FFFFFF',
  textTertiary: '#3A3A3C',
  black: '#fff',
  textFive: '#AAAAAA',
  colorBlueMain: '#1494FF',
  colorBgGray: '#000000',
  colorBlackText: '#fff',
  colorMessageBGBar: '#000000',
  colorNavBar: '#1C1C1E',
  colorBorderGray: '#3A3A3C',
  loginbg: '#2C2C2E',
  workPassMsgBg: 'rgba(255,255,255,0.4)',
  workPassCardBg: '#2C2C2E',
  workPassTabbarText1: '#fff',
  workPassScheduleText: '#fff',
  workPassScheduleText2: '#aaa',
  tabBarBorderColor: '#1C1C1E',
  addressBookSearchBg: '#2C2C2E',
  addressBookText2: '#AAAAAA',
  addressBookText3: '#FFFFFF',
  circleItemBg11: '#3A3A3C',
  circleBg: '#000',
  circleItemLine: '#3A3A3C',
  circleItemForward: '#2C2C2E',
  circleItemForwardText: '#AAAAAA',
  circleItemBg1: '#3A3A3C',
  circleItemText1: '#FFFFFF',
  circleMainBg: '#000',
  forwordDynamicBg: '#2C2C2E',
  commentColor: '#fff',
  layerBorderColor: '#4A4A4D',
  textLighterPrimary: '#fff',
  colorBorderWhite: '#1C1C1E',
  colorMajorResult: '#ffffff',
  colorMoreTable: '#BBBBBB',
  colorMoreTableBackground: '#313233',
  colorMoreTableText: '#ffffff',
  timeText: '#fff',
};

export type ColorName = keyof typeof always | keyof typeof day;

export interface Palette extends Readonly<Record<ColorName, string>> {
  readonly colorTransparentBlackWithAlpha: (alpha: number) => string;
  /** Only by day. */
  readonly subTitle?: string;
  /** Only by night. */
  readonly mineTopicContainer?: string;
}

/** Colours as they are by day or by night. */
interface PaletteValues extends Palette {
  /** Content style of the status bar, not a colour. */
  readonly navBarType: 'dark-content' | 'light-content';
}

const colorTransparentBlackWithAlpha = (alpha: number) => `rgba(0,0,0,${alpha})`;

export const DAYDATA: PaletteValues = {
  ...always,
  ...day,
  navBarType: 'dark-content',
  colorTransparentBlackWithAlpha,
  subTitle: '#626466',
};

const NIGHTDATA: PaletteValues = {
  ...always,
  ...night,
  navBarType: 'light-content',
  colorTransparentBlackWithAlpha,
  mineTopicContainer: '#f5f5f5',
};

export const ColorData = { DAYDATA, NIGHTDATA };

const changing = [...Object.keys(day), 'subTitle', 'mineTopicContainer'] as Array<
  keyof typeof day | 'subTitle' | 'mineTopicContainer'
>;

/** What changes at night is named: the page around an element says which colour it is. */
export const color: Palette = {
  ...always,
  ...(Object.fromEntries(changing.map((name) => [name, `var(--${name})`])) as typeof day),
  colorTransparentBlackWithAlpha,
};

/** A value of a style that is another one by night, where the palette has no name for it. */
export const byMode = (day: string | number, night: string | number) =>
  `var(--ifDay, ${day}) var(--ifNight, ${night})`;

const valuesOf = (palette: Palette) =>
  changing.map((name) => `--${name}: ${palette[name] ?? 'initial'};`).join('');

/**
 * The colours of elements by their attribute `data-look`, and of what has none around it. Web pages in them learn of the
 * night by `prefers-color-scheme`.
 */
export const lookSheet = `
:root, [data-look="day"] { color-scheme: light; --ifDay: initial; --ifNight: ; ${valuesOf(DAYDATA)} }
:root[data-night] [data-look="mode"] { color-scheme: dark; --ifDay: ; --ifNight: initial; ${valuesOf(NIGHTDATA)} }`;
