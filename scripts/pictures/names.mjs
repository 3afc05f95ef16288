/**
 * What each picture shows: `name icon form-colour`, by folder. A name without form has its folder's own. `=` names a
 * drawing, with its choices after a colon. Colours of apps and messages go by subject: blue calendar and mail, green
 * attendance, violet tasks and plans, cyan travel, orange customers, navy figures, red documents, teal building, yellow
 * learning, pink people.
 */
export const names = {
  activityNew: [
    'line-gray',
    `
    ic_def_portrait =portrait
    releaseActivity pencil-plus float-blue
    Group3 edit disc-blue
    Group6 share disc-orange
    Groupguanli users-group disc-green
    success =done:plain
    enrollSuccess =done:cheerful
    activity_attention star
    activity_attention01 star! line-yellow
    combinedShape clock
    look eye
    activity_consulting headset
    actGroSelected disc-tick line-blue
    anonymouUser =portrait:masked
    deletePeople circle-minus line-blue
    newPeople circle-plus line-blue
    arowr right line-light
    addActivityPic photo-plus line-blue
    iconDefaultForRow =landscape:120/90
    iconDefaultForBig =landscape:360/270`,
  ],
  appImages: [
    'tile-blue',
    `
    icon_groupBusiness =cardFoot:orange/3
    icon_groupLand =cardFoot:green/5
    icon_groupServer =cardFoot:cyan/8
    icon_groupCard6 =cardFoot:blue/2
    icon_groupCapital =cardFoot:yellow/13
    icon_groupBuild =cardFoot:red/21
    loginGround =sky:dawn
    bg_login_man =colleague
    bg_buscard_everyMondayWord =wordCard:每周一语/calendar-week/violet
    bg_buscard_diligent =wordCard:勤奋/clock-check/blue
    bg_buscard_diligentDescription =wordCard:勤奋说明/clock-question/blue
    bg_buscard_efficiency =wordCard:效率/bolt/orange
    bg_buscard_diligenceMan =wordCard:勤奋达人/user-star/blue
    bg_buscard_plan =wordCard:计划/list-check/green
    bg_buscard_rankingList =wordCard:排行榜/trophy/yellow
    bg_buscard_upperSkid =wordCard:上滑查看/chevrons-up/navy
    bg_buscard_almighty =wordCard:全能/stars/pink
    bg_buscard_almightyDescribe =wordCard:全能说明/message-star/pink
    bg_buscard_almighty01 =wordCard:全能之星/award/pink
    bg_buscard_efficiency01 =wordCard:效率之星/rocket/orange
    bg_buscard_Diligence01 =wordCard:勤奋之星/medal/blue
    bg_buscard_plan01 =wordCard:计划之星/target-arrow/green
    bg_buscard_high =wordCard:高效/trending-up/red
    bg_buscard_highDescribe =wordCard:高效说明/chart-dots/red
    bg_buscard_planImg =wordCard:计划达成/clipboard-check/cyan
    bg_buscard_planImgDescribe =wordCard:计划说明/clipboard-text/cyan`,
  ],
  arrow: [
    'line-light',
    `
    arrow_right_line right
    arrow_left_line left
    arrowDownGray down line-gray
    arrowUpGray up line-gray`,
  ],
  ballot: [
    'line-gray',
    `
    ballot_rectangle3 square-tick line-blue
    ballot_rectangle3Copy square line-light
    ballot_rectangle2 radio line-blue
    ballot_rectangle2Copy ring line-light
    ballot_Oval circle-plus line-blue
    ballot_group tick line-blue
    ballot_trash trash
    ballot_deleteLine x
    end_icon =framed:已结束/gray
    part_icon =framed:已参与/green`,
  ],
  birthdayRemind: [
    'disc-pink',
    `
    kvz_lanfenglog =wordmark:岚峰集团/82/25
    kvz_birthday_1 =season:spring
    kvz_birthday_2 =season:summer
    kvz_birthday_3 =season:seaside
    kvz_birthday_4 =season:winter
    kvz_inductione_1 =anniversary:B
    kvz_inductione_2 =anniversary:C
    kvz_inductione_3 =anniversary:D
    kvz_inductione_4 =anniversary:E
    kvz_inductione_5 =anniversary:F
    kvz_ruzhi_log =reminder:anniversary
    kvz_shengr_log =reminder:birthday
    music_button music dim-white
    close =roundButton:x
    headMark =partyHat`,
  ],
  bookMeeting: [
    'line-gray',
    `
    ic_groupSelect ring line-light
    ic_groupSelected radio line-blue
    ic_addSelect square line-light
    ic_addSelected square-tick line-blue
    ic_singleSelect circle line-light
    ic_singleSelected disc-tick line-blue
    bookRoom calendar-plus line-blue
    time clock line-blue
    RMR_displayAll chevrons-down line-blue
    RMR_predetermineDone =stamp:预订成功/green
    RMR_selectPerson user-plus line-blue
    RMR_checkPerson user-check line-green
    RMR_alarm alarm line-orange`,
  ],
  busIdentifier: [
    'line-gray',
    `
    icon_sj device-mobile
    icon_yj mail
    icon_dz map-pin
    icon_dh phone
    ic_first =medal:1
    ic_second =medal:2
    ic_third =medal:3
    ic_bookmeeting_dinnernum tools-kitchen-2
    ic_bookmeeting_playernum users`,
  ],
  common: [
    'line-gray',
    `
    graySearch_icon search
    default_user_photo =portrait:plain
    icon_delete_photo badge-x line-red
    icon_information_add plus line-blue
    icon_remove disc-minus line-red
    icon_plus_solid disc-plus line-blue
    icon_unknown help-circle line-light
    icon_newAddMorenew layout-grid-add pale-blue
    icon_newIcon =pill:NEW/red
    icon_empty_data =scene:empty
    icon_search_clear disc-x line-light
    ic_right_arrow right line-light
    broken_net =scene:offline
    poor_net =scene:slow
    error_page =scene:lost
    errorPageImg =scene:broken
    logo_small =logo
    networkdisk cloud-up tile-blue`,
  ],
  'common-share': [
    'disc-green',
    `
    icon_share_weChat messages
    icon_delvarine_circle peaks disc-blue
    icon_delvarine_contact address-book disc-cyan
    icon_share_timeline_circle photo-heart disc-yellow
    icon_share_session_contact message-user
    icon_share_timeLine photo-share disc-yellow
    ic_share_webViewAndroid world disc-navy
    icon_share_refresh refresh disc-gray
    icon_share_IM message-circle-share disc-blue`,
  ],
  commonProblem: [
    'pale-blue',
    `
    ic_commonProblem_info news pale-orange
    ic_commonProblem_VodOror briefcase pale-blue
    ic_commonProblem_login login-2 pale-green
    ic_commonProblem_personInfo id pale-pink
    ic_commonProblem_techProcess git-merge pale-red
    ic_commonProblem_tel address-book pale-cyan
    commonProblem_travel =help:travel
    commonProblem_meeting =help:meeting
    commonProblem_infos =help:news
    commonProblem_userInfo =help:contact
    commonProblem help-circle soft-cyan`,
  ],
  commonWork: [
    'tile-blue',
    `
    ic_commonWork_default apps pale-gray
    default_icon_image apps tile-gray
    default_rec_icon apps tile-blue
    productLibrary packages tile-orange
    learn school tile-yellow
    BusinessSchool certificate tile-yellow
    ConferenceList presentation
    MarketingAlliance affiliate tile-orange
    ProjectRecordList folder-check tile-teal
    ResearchData zoom-question tile-navy
    activityHomeList balloon tile-pink
    applyForPublicOut walk tile-green
    applyingLeaves beach tile-green
    ballot checkbox tile-pink
    covidQuestionnaire heartbeat tile-green
    ic_busCard_clientManager user-heart tile-orange
    clientManageHome map-2 tile-teal
    deliveryCRHome home-check tile-teal
    holidayChange calendar-repeat tile-green
    housePreAcceptance home-search tile-teal
    infoSharePlatform building-skyscraper tile-navy
    meeting armchair
    pMIndex timeline-event tile-violet
    projectAcceptance rosette-discount-check tile-teal
    recommendCustomerContainer user-share tile-orange
    seniorWeekly hourglass tile-violet
    signIn fingerprint tile-green
    taskManage checklist tile-violet
    travelApplication plane-departure tile-cyan
    travelService luggage tile-cyan
    useSealEdit rubber-stamp tile-red
    workReport report tile-violet
    ic_busCard_workPlat truck tile-teal
    marketReport chart-histogram tile-navy
    faceEntry face-id tile-green
    shceduleManage calendar-time
    complaintManage message-report tile-orange
    assetInventory barcode tile-teal
    enterpriseEmail mail
    viewCreation palette tile-teal
    marketingDailyReport chart-line tile-navy
    paymentOrder receipt-yuan tile-red
    videoMonitor device-cctv tile-teal
    memorandum notebook tile-yellow
    supplyInvest zoom-check tile-teal
    biManage chart-pie tile-navy
    processList list-details tile-red
    zhiye_delvarine_icon.jpg home-heart tile-orange
    delvarineClub crown tile-orange
    fineReport report-analytics tile-navy
    davoZerovIvuvo table tile-navy
    enterpriseCircleHome peaks tile-pink
    mediaRelations speakerphone tile-orange
    DIDI_taxi car tile-cyan
    capitalInfoChart_icon chart-candle tile-navy
    thinkTank bulb tile-yellow
    delvarineParty flag-3 tile-red
    projectDaily crane tile-teal
    employeeWelfare gift tile-pink
    singReport_icon signature tile-red
    commonWork layout-grid
    todayToDo list-check tile-orange
    messageCenter bell-ringing
    healthCheck stethoscope tile-pink
    sealLending transfer-out tile-red
    invoiceCheck file-search tile-red
    managementReport presentation-analytics tile-navy
    pointsRanking trophy tile-pink`,
  ],
  complainManager: [
    'line-blue',
    `
    addBtn_icon circle-plus
    circleBtn_selected radio
    circleBtn_unselected ring line-light
    contact_add user-plus`,
  ],
  conference: [
    'line-gray',
    `
    icon_meetingDate calendar
    icon_meetingPlace map-pin
    icon_banner =landscape:360/202
    icon_meeting_default =hall
    ConferenceNav navigation disc-blue`,
  ],
  contact: [
    'line-gray',
    `
    Dcontact_add user-plus float-blue
    Dcontact_dele disc-minus line-red
    Dcontact_label tags disc-orange
    Dcontact_waibu address-book disc-green
    Dcontact_wodebumen users disc-cyan
    Dcontact_jiagou sitemap disc-blue
    Dcontact_addLabel square-rounded-plus line-blue
    Dcontact_deleteLabel badge-x line-red
    Dcontact_screening filter line-middle
    Dcontact_noChoose x line-blue
    Dcontact_jiahao plus
    Dcontact_noUser =scene:nobody`,
  ],
  covidManagement: [
    'line-gray',
    `
    covidDel x
    covidSort grip
    tabAdmin user-shield soft-blue
    tabExport =healthTile:file-export/green
    tabTemplate =healthTile:template/blue
    tabDataManagement =healthTile:database/violet
    tabNotify =healthTile:bell-ringing/orange
    covidSelected radio line-blue
    covidUnSelected ring line-light
    covidMultiSelected square-tick line-blue
    covidMultiUnSelected square line-light
    tabCovidQuestionnaire =healthTile:clipboard-heart/blue
    tabCovidReport =healthTile:urgent/orange
    tabLocalPolicy =healthTile:file-search/teal
    tabRiskLevel =healthTile:map-search/violet
    upload =addPicture`,
  ],
  crm: [
    'line-blue',
    `
    CRM_add disc-plus
    CRM_SelectCompany building-skyscraper
    CRM_SelectPeople address-book
    CRM_SelectPosition map-pin
    CRM_SelectProject building-estate
    ic_searchGray search line-gray
    ic_cmh_search search line-middle
    CRM_scan scan
    locations =mapPin:blue
    mylocation current-location over-blue
    ic_cmh_filtrate filter line-middle
    ic_input_arrow_right right line-light
    ic_map_selected tick
    ic_delete circle-x line-gray`,
  ],
  figureSchedule: [
    'line-blue',
    `
    addSchedule plus float-blue
    deleteForAccessory badge-x line-red`,
  ],
  specialPlanManage: ['line-blue', 'dateSelect calendar'],
  default: [
    'line-light',
    `
    iconDefaultForPortrait =portrait:round
    iconDefaultCarousel =landscape:360/180
    iconDefaultListImage =landscape:160/120
    iconDefaultPlaneGraph =floorPlan
    iconDefaultForAd =landscape:360/150
    default_1_1 =landscape:120/120
    default_16_9 =landscape:320/180
    empty =scene:blank`,
  ],
  deliveryCheckBuild: [
    'line-gray',
    `
    filterUncheck_icon triangle-down line-light
    filterChecked_icon triangle-down line-blue
    hasDownLoad_icon circle-check line-green
    reserved_icon cloud-upload line-blue
    download_icon download line-blue
    select_icon tick line-blue`,
  ],
  enterpriseCircle: [
    'line-gray',
    `
    kvz_circle_zanai thumb-up! line-red
    kvz_circle_zanai3 thumb-up! line-blue
    kvz_circle_zanai2 thumb-up
    kvz_circle_pinlun message-circle
    kvz_circle_addbut plus float-blue
    kvz_circle_duntai peaks disc-blue
    kvz_circle_huati hash disc-orange
    kvz_circle_wode user disc-green
    kvz_circle_p_delete badge-x line-middle
    kvz_circle_p_image photo line-middle
    kvz_circle_open_image photo line-blue
    kvz_circle_p_huati hash line-middle
    kvz_circle_p_quanzi circles line-middle
    kvz_circle_p_biaoqing mood-smile line-middle
    kvz_circle_p_biaoqing2 keyboard line-middle
    kvz_circle_p_addimage =addPicture
    kvz_circle_rect square line-light
    kvz_circle_rect_selected square-tick line-blue
    kvz_circle_wd_pl message-2 disc-cyan
    kvz_circle_wd_dz thumb-up disc-red
    kvz_circle_wd_fb send pale-blue
    kvz_circle_wd_ht hash pale-orange
    kvz_circle_wd_qz circles pale-green
    kvz_circle_wd_xx bell pale-red
    kvz_circle_zhanwei =landscape:180/135
    kvz_circle_search search
    kvz_circle_circlePhoto =circleFace
    kvz_circle_zhuanfa share-3 line-middle
    kvz_circle_zhuanfa1 share-3
    kvz_circle_pingOrzan message-heart pale-pink
    kvz_circle_video video line-middle
    kvz_circle_player player-play! dim-white
    kvz_ht_sy pin
    kvz_ht_sy1 pin! line-blue
    kvz_ht_td grip
    kvz_ht_bj edit line-blue`,
  ],
  entry: [
    'line-white',
    `
    position_bg =anniversary:A
    entry_happy =greetingWord:入职快乐
    entryYears =greetingWord:周年
    entry =greetingWord:入职
    closeX_icon x
    share_remain_icon =roundButton:share
    share_close_icon =roundButton:x`,
  ],
  faceEntry: [
    'line-blue',
    `
    FE_bgForButton =buttonBar
    FE_done =scene:registered
    FE_howToPlay =faceGuide
    FE_tips =faceTips
    FE_getting =faceRing`,
  ],
  guide: [
    'line-white',
    `
    intro_slide =hint:hand-move/左右滑动切换频道
    intro_enterChannel =hint:layout-grid-add/点这里管理频道
    intro_seniorWeek =hint:hourglass/时间管理在这里
    intro_dragSort =hint:hand-finger/长按拖动排序
    intro_IKnow =outlined:我知道了
    workPass_handScroll =hint:hand-two-fingers/上滑查看更多
    workPass_know =outlined:知道了
    workPass_lookAll =outlined:查看全部
    workPass_lookMess =hint:message-dots/点这里查看消息
    workPass_swip =hint:arrows-vertical/上下滑动切换
    workPass_menu =hint:menu-2/点头像打开菜单
    workPass_AllApplication =hint:apps/全部应用在这里
    workPass_wait =hint:clock-pause/待办事项在这里
    bookMeeting_meetingList =hint:list-details/我的会议在这里
    bookMeeting_remindInfo =hint:bell/会议提醒在这里
    kvzTiaoGuo =outlined:跳过
    kvz_guide1.jpg =guide:1
    kvz_guide2.jpg =guide:2
    kvz_guide3.jpg =guide:3
    kvz_guide4.jpg =guide:4
    tiaoguo.jpg =guideButton`,
  ],
  hotTalk: ['line-gray', 'ic_delete_photo trash dim-white'],
  interactIcons: [
    'line-gray',
    `
    ic_add_photo_line =addPicture
    icon_workpass_more dots
    icon_workpass_drag grip line-light
    state_finish =state:tick/green
    state_delay_finish =state:tick/orange
    state_delay =state:clock/red
    state_not_start =state:minus/light
    state_working =state:player-play!/blue
    state_predict_delay =state:exclamation-mark/yellow
    PM_buttonSelected square-tick line-blue
    PM_buttonUnSelected square line-light
    ImageEngine_arrowDown triangle-down
    ImageEngine_right triangle-right
    ImageEngine_shang triangle-up line-blue
    work_delete =roundButton:x
    ic_del_trash_line trash
    ic_del_fork_gray_face disc-x
    ic_del_badge_pink badge-x line-pink
    ic_del_badge_blue badge-x line-blue
    ic_del_out_pink_face user-minus line-pink
    ic_del_close x
    ic_del_lightGray disc-x line-light
    ic_add_badge_green disc-plus line-green
    ic_add_photo_line_alpha camera-plus
    ic_add_tag_line tag-plus line-blue
    ic_bookMeeting_seat armchair`,
  ],
  'land-partner': [
    'line-gray',
    `
    icon_delete_gray disc-x
    icon_add_photo2 =addPicture
    icon_right_arrow right line-light`,
  ],
  login: [
    'line-gray',
    `
    loginSign user-circle line-blue
    loginHead user
    loginPsw lock
    choosed square-tick line-blue
    choose square line-light
    showPwd eye
    hidePwd eye-off
    kvzLogin_bg.svg =sky:day
    kvzLogin_bg_h.svg =sky:night
    kvzLogin_logo =logo:white
    kvzLogin_huxin =arc:day
    kvzLogin_huxin_h =arc:night
    tl_slider =sliderHandle:arrow-right/blue
    tl_slider1 =sliderHandle:x/red
    tl_slider2 refresh dim-white
    tl_slider3 disc-tick line-blue`,
  ],
  logisticsRealEstate: [
    'line-gray',
    `
    add_Customer user-plus disc-blue
    ic_add plus line-blue
    ic_phone phone line-green
    down_arrow down
    up_arrow up
    ic_del trash
    icon_businessCard id line-blue
    checkBox square-tick line-blue
    unCheckBox square line-light
    calculation calculator disc-orange
    collectCustomers user-heart disc-pink
    collectingDemand clipboard-list disc-cyan
    selectedIcon tick line-blue
    triangleDownIcon triangle-down line-blue
    triangleUpIcon triangle-up line-blue
    share share line-middle
    resourceShow triangle-down
    resourceHide triangle-up
    workPlatform layout-dashboard disc-blue
    project_check checks disc-green
    project_Introduce info-circle disc-blue
    project_custormer users disc-orange
    project_resource building disc-teal
    check_big_pic zoom-in dim-white
    video_Image =landscape:320/180/video
    video_pic player-play! dim-white
    arrow_down_grey arrow-down
    arrow_up_blue arrow-up line-blue
    switch switch-horizontal line-blue
    voice microphone line-blue
    voice_pause player-pause! disc-blue
    voice_start player-play! disc-blue
    rename pencil line-blue
    heel flag soft-blue
    heelGray flag
    project building-estate soft-blue
    projectGray building-estate
    workBench layout-dashboard soft-blue
    workBenchGray layout-dashboard
    position current-location line-blue
    recoding_ic microphone float-red
    record_stop_ic player-stop! float-orange
    complete_ic check float-green
    voice_wave_ic =soundWave
    isChecked_ic disc-tick line-blue
    notChecked_ic ring line-light`,
  ],
  logoIcons: [
    'line-gray',
    `
    icon_business =wordmark:岚峰商业/150/44/orange
    icon_land =wordmark:岚峰地产/150/44/green
    icon_server =wordmark:岚峰服务/150/44/cyan
    icon_group =wordmark:岚峰集团/150/44/blue
    icon_capital =wordmark:岚峰资本/150/44/yellow
    icon_build =wordmark:岚峰建设/150/44/red
    dateIcon calendar`,
  ],
  main: [
    'line-gray',
    `
    business briefcase
    business_selected briefcase soft-blue
    home_none news
    home_selected news soft-blue
    moreButtonClicked layout-grid soft-blue
    moreButton layout-grid
    profile user
    profile_selected user soft-blue
    message message-circle
    message_selected message-circle soft-blue
    workhome apps
    workhome_selected apps soft-blue
    codeImage qrcode line-blue
    ic_myCollection bookmark soft-orange
    tjpd circle-plus line-middle
    searchList list-search line-middle
    searchItem search line-blue
    ssq device-mobile-off
    ssqNight device-mobile-off line-light
    more_icon bell-ringing line-blue
    ic_vodOror_scan scan line-white
    ic_vodOror_scan2 scan line-middle
    ic_vodOror_voice microphone line-white
    ic_vodOror_voice2 microphone line-middle
    ic_vodOror_panel layout-dashboard line-blue
    workpass_background =sky:work
    basement =cellar
    basementIcon stairs-down line-white
    ic_vodOror_message message-dots line-middle
    ic_vodOror_right right line-white
    ic_vodOror_search search line-middle
    vodOror_stockAdd trending-up line-red
    vodOror_stockFall trending-down line-green
    ic_vodOror_integral coin-yuan disc-yellow
    ic_vodOror_integralDone coin-yuan disc-light
    vodOror_know =outlined:知道了
    vodOror_verbInfo news pale-blue
    vodOror_verbGreet mood-happy pale-orange
    vodOror_verbStock chart-candle pale-red
    vodOror_verbWeather cloud-rain pale-cyan
    vodOror_stock =news:stock
    vodOror_weather =news:weather
    vodOror_weatherBtn =weather
    vodOror_greet =news:greeting
    vodOror_remind bell-ringing soft-orange
    kvzWork_px grip
    kvzWork_sc disc-minus line-red
    kvzWork_scadd disc-plus line-blue
    appIcon =logo:tile
    appIconGround =logo:ground
    kvzMainLog =logo:ball
    kvzMainLog1 =logo:ballDay
    kvzMainLog2 =logo:ballNight
    kvzYouXiangSelect mail soft-blue
    kvzYouXiang mail
    toTopButton arrow-bar-to-up over-blue
    speed_icon rocket soft-blue
    load_icon refresh line-white
    kvzliucheng_ka =workCard:approvals
    kvzrcheng_ka =workCard:schedule
    kvzgongzuo_ka =workCard:reports
    kvzrenwu_ka =workCard:tasks
    kvzmeet_ka =workCard:meetings
    kvzxiaoshou_ka =workCard:sales
    kvzIntegral_ka =workCard:goals
    kvzMemorandum_ka =workCard:notes
    kvzData_ka =workCard:figures
    kvzNews_ka =workCard:news
    kvzLearn_ka =workCard:school
    learn_recent history pale-blue
    learn_task checklist pale-green
    learn_favorite heart pale-pink
    tongji_ka =workCard:usage
    kvzIntegralEntrance_ka =workCard:points
    kvzSwiper_l left dim-white
    kvzSwiper_r right dim-white
    kvzSlash_lan =dash:blue
    kvzSlash_bai =dash:white
    kvzEwm qrcode line-middle
    kvzfuceng1 =glow:blue
    kvzfuceng2 =glow:orange
    kvzmeeting calendar
    kvzaddress map-pin
    kvztexst file-text soft-blue
    kvzEmailtest mail-check soft-green
    kvzZiDingYi adjustments-horizontal line-blue
    kvzYouXiangfu mail-forward soft-orange
    switchDepartment switch-3 line-blue`,
  ],
  marketingAlliance: [
    'line-gray',
    `
    moreForTitle category
    date calendar
    read eye
    favor thumb-up! line-blue
    praise thumb-up
    write pencil line-blue`,
  ],
  marktingReport: [
    'line-gray',
    `
    champion_ic =medal:1
    secondPlace_ic =medal:2
    thirdPlace_ic =medal:3
    change_icon switch-horizontal line-blue`,
  ],
  media: [
    'line-gray',
    `
    media_noslect ring line-light
    media_slect disc-tick line-blue
    media_seach search
    media_xiaosanjiao triangle-down
    media_xiangshang triangle-up line-blue
    media_saoyisao scan line-blue
    media_bianji edit line-blue`,
  ],
  'meeting-room': [
    'line-gray',
    `
    icon_room door
    icon_phone phone
    icon_projector device-projector
    icon_video video
    icon_fruit apple
    icon_flower flower
    icon_down_fill triangle-down
    CombinedShape map-pin line-blue
    ic_bookMeeting_calendar calendar line-blue
    ic_bookMeeting_device device-tv line-blue`,
  ],
  memorandum: [
    'line-middle',
    `
    being_sticky pin
    remove_sticky pin! line-blue
    delete_invalid trash line-light
    delete_valid trash
    delete_oval trash line-white
    image_rect photo
    show_toolbar list-check`,
  ],
  message: [
    'disc-blue',
    `
    checked disc-tick line-blue
    check ring line-light
    z8 tick line-blue
    start_icon =mapPin:red
    add plus line-blue
    reminder fingerprint tile-green
    sysMessageRemind bell-ringing tile-blue
    staticNumber =pill:99+/red
    meeting_remind calendar-event tile-blue
    triangle_top triangle-up line-white
    start0 star line-light
    start1 star-half! line-yellow
    start3 star! line-yellow
    start4 star! line-orange
    conference_remind presentation tile-cyan
    conference_planManage timeline-event tile-violet
    kvzSet settings line-gray
    kvz_m_set bell-cog line-middle
    kvz_m_citydata zoom-question disc-navy
    kvz_m_daiban git-merge disc-red
    kvz_m_daka fingerprint disc-green
    kvz_m_genduo dots disc-gray
    kvz_m_gzhb report disc-violet
    kvz_m_hwtx presentation disc-cyan
    kvz_m_hytx calendar-event
    kvz_m_jhtx timeline-event disc-violet
    kvz_m_rcgl calendar-time
    kvz_m_sc bookmark disc-orange
    kvz_m_tpwj checkbox disc-pink
    kvz_m_jkbs heartbeat disc-green
    kvz_m_xsrb chart-line disc-navy
    kvz_m_xmrb clipboard-data disc-teal
    kvz_m_xttx bell disc-orange
    kvz_m_yx mail
    kvz_m_jt right line-light
    kvz_m_yjfk message-report disc-orange
    kvz_m_sjgl hourglass disc-violet
    kvz_m_hd balloon disc-pink
    kvz_m_rwgl checklist disc-violet
    kvz_m_circle peaks disc-pink
    capital_msgicon chart-candle disc-navy
    capital_thread timeline disc-navy
    thinkTank bulb disc-yellow
    party_msgicon flag-3 disc-red
    kvz_m_mrmb target-arrow disc-yellow
    ic_message_search search line-middle
    ic_message_public speakerphone line-blue
    ic_message_circle peaks line-pink
    ic_message_chedule calendar line-green
    kvz_m_question help disc-cyan
    ic_Triangle_night triangle-down line-middle
    im_group users-plus line-white
    im_file file-arrow-right line-white
    setting_ic settings line-middle`,
  ],
  moodCalendar: [
    'line-gray',
    `
    moodCalendar_happy =mood:happy
    moodCalendar_calmness =mood:calmness
    moodCalendar_comeOn =mood:comeOn
    moodCalendar_cry =mood:cry
    moodCalendar_eatMelon =mood:eatMelon
    moodCalendar_facePalm =mood:facePalm
    moodCalendar_fight =mood:fight
    moodCalendar_perform =mood:perform
    moodCalendar_query =mood:query
    moodCalendar_split =mood:split
    moodCalendar_strive =mood:strive
    moodCalendar_tired =mood:tired`,
  ],
  myInvoice: ['line-white', 'icon_delete trash'],
  navIcon: [
    'line-middle',
    `
    ic_nav_scan scan line-white
    ic_nav_scan_right scan
    ic_nav_search search
    ic_nav_back chevron-left
    ic_nav_share share
    ic_nav_more_right dots
    ic_nav_add plus`,
  ],
  newConference: [
    'line-gray',
    `
    mainStage =stage
    NCF_hotel bed
    NCF_location map-pin
    NCF_seatNumber armchair
    NCF_upToDate calendar-check
    NCF_dineLocation tools-kitchen-2
    NCF_clock clock
    NCF_arrow right line-light`,
  ],
  newsCenter: [
    'line-gray',
    `
    comment_dianzan thumb-up! line-blue
    comment_dianzan_false thumb-up
    number_dianzan thumb-up line-light
    number_liulan eye
    comment_anonymity square-tick line-blue
    comment_anonymity_false square line-light
    comment_collect star! line-yellow
    comment_collect_false star
    informationSearch_delet x
    ic_gray_upArrow triangle-up line-light
    info_Triangle_up triangle-up line-blue
    info_Triangle_down triangle-down
    information_word =file:W/blue
    information_ppt =file:P/orange
    information_pdf =file:PDF/red
    information_xls =file:X/green
    information_picture =file:photo/cyan
    informationSearch_delet_all trash
    ic_job_searchItem search line-blue
    information_Triangle triangle-up`,
  ],
  ocrIcon: [
    'line-white',
    `
    ic_ocr_back chevron-left
    ic_ocr_businessCard id
    ic_ocr_email mail disc-blue
    ic_ocr_invoice receipt-yuan
    ic_ocr_qrcode qrcode
    ic_ocr_text text-scan-2
    ic_ocr_wechat messages disc-green`,
  ],
  partner: [
    'line-gray',
    `
    partnerIdDZ =pill:地主/green
    partnerIdGZ =pill:顾主/orange
    partnerCorner =corner
    partnerjtxy file-certificate disc-blue
    partner01 user-star disc-yellow
    partner02 building-estate disc-green
    partner03 coin-yuan disc-orange
    partnerJh plus disc-blue
    partnerFind zoom-scan line-blue
    partnerIndex home
    partnerIndex01 home soft-blue
    partnerCustomer users
    partnerCustomer01 users soft-blue
    partnerMessage message
    partnerMessage01 message soft-blue
    partnerCommission wallet
    partnerCommission01 wallet soft-blue
    partnercheckFalse square line-light
    partnercheckTrue square-tick line-blue
    partnerfd zoom-in
    descending sort-descending line-blue
    Ascending sort-ascending line-blue
    partnerSort arrows-sort
    downArrow down
    activityRule book line-orange
    deleteImage badge-x line-red
    garbageImage trash
    rightkeyhead arrow-right-circle line-blue
    rightArrow right line-light
    parnterAdd user-plus line-blue
    agriculturalBank =bank:plant-2/green
    buildBank =bank:building-bank/blue
    businessCirclesBank =bank:building-store/red
    attractInvestmentBank =bank:coins/orange
    trafficBank =bank:road/navy
    addImage =addPicture
    isChecked0 ring line-light
    isChecked1 disc-tick line-blue`,
  ],
  payOrder: [
    'line-white',
    `
    payOrder receipt-yuan
    payOrder2 credit-card-pay`,
  ],
  prevalidate: [
    'line-gray',
    `
    validate_icon home-check disc-teal
    triangleDown_icon triangle-down
    triangleDownSelect_icon triangle-down line-blue
    ic_search_black search line-middle
    ic_album photo line-white
    ic_camera camera line-blue
    ic_switch_off =toggle:off
    ic_switch_on =toggle:on
    ic_take_photo =shutter
    triangle_left triangle-left
    triangle_right triangle-right
    checkBox_false square line-light
    checkBox_true square-tick line-blue
    ic_down_line down
    icon_default =landscape:200/150`,
  ],
  projetAcceptance: [
    'disc-blue',
    `
    bigDanger alert-triangle disc-red
    civilazationConstructor helmet disc-yellow
    ic_flow git-merge
    ic_flow_redFlag flag-3 disc-red
    ic_to_be_send send disc-orange
    keyProgress timeline-event disc-violet
    progressFeedback message-2-check disc-green
    realMeasure ruler-measure disc-cyan
    checked_icon disc-tick line-blue
    unChecked_icon ring line-light
    ic_up_line up line-gray
    ic_step_unreached circle-dashed line-light
    ic_step_finished disc-tick line-green
    ic_delete_20 badge-x line-gray
    ic_empty =scene:empty
    ic_weekly_oval dot line-blue`,
  ],
  sealApplication: [
    'line-gray',
    `
    icon_decrease circle-minus line-blue
    icon_add circle-plus line-blue
    add_round disc-plus line-blue
    ic_arrow_del disc-x line-light
    del_round_red badge-x line-red
    del_round_one disc-minus line-red`,
  ],
  setting: [
    'line-gray',
    `
    ic_pre_rightHead =faceSample:good
    ic_pre_noPortrait =faceSample:scenery
    ic_pre_faceHide =faceSample:hidden
    ic_pre_blur =faceSample:blurred
    ic_pre_improperDress =faceSample:undressed
    ic_pre_right check disc-green
    ic_pre_error x disc-red
    app_selecteds disc-tick line-blue
    app_Noselecteds ring line-light
    nameCard id soft-blue
    myCard id-badge-2 soft-green
    advice message-report soft-violet
    rightB right line-light
    moneyCard receipt-yuan soft-red
    faceID face-id line-blue
    ic_right_line right
    ic_email mail soft-blue
    ic_call phone soft-green
    ic_chatMess message-dots soft-orange
    showModal eye
    hiddeModal eye-closed
    ic_email_feedback message-dots line-orange
    complete disc-tick line-green
    itemleftbutton right line-middle
    zhankai down
    shouqi up
    jindu dot line-blue
    ic_version book-2 soft-teal
    ic_set settings soft-gray
    ic_useWeekly chart-pie soft-navy
    onlineService headset soft-orange
    ic_btn_selected radio line-blue
    ic_btn_default circle line-light
    calendar_icon calendar line-blue`,
  ],
  shceduleManage: [
    'line-gray',
    `
    newCreate_icon disc-plus line-blue
    divideArrow_icon right line-light
    map_icon map-pin
    time_icon clock
    close_icon x
    confirm_icon tick line-blue
    radioSelected_icon radio line-blue
    radioUnSelected_icon ring line-light
    create_schedule calendar-plus disc-blue
    schedule_setting settings line-middle
    create_task checklist disc-violet
    share_schedule share disc-orange
    share_clicked square-tick line-blue
    share_unClicked square line-light
    share_more dots`,
  ],
  shortcutEntrance: [
    'disc-blue',
    `
    new_mail mail-plus
    new_schedule calendar-plus disc-cyan
    scanning scan disc-green
    shortcut_entry bolt soft-blue
    voice_manager microphone disc-orange
    work_report report disc-violet
    change_workbench switch-3 disc-navy`,
  ],
  signIn: [
    'line-gray',
    `
    icon_right_line right
    ic_clock clock
    ic_location map-pin
    ic_punchCard fingerprint line-blue
    ic_punchCardIn =punch:上班打卡/sun/blue
    ic_punchCardOut =punch:下班打卡/moon-stars/orange
    ic_alert info-circle line-blue
    ic_redAlert disc-alert line-red
    sign_company building
    sign_edit edit line-blue
    sign_expand triangle-down
    sign_fold triangle-up
    icon_left_line left
    icon_today calendar-due line-blue
    icon_btn_search search line-middle
    icon_btn_default ring line-light
    icon_menu menu-2 line-middle
    ic_punchSuccess =done:plain
    ic_punchBackGround =bannerCard
    ic_speedPunchAlert info-circle
    ic_sign_settingTip bulb soft-yellow
    sign_settingTipNew =bubble:点这里设置打卡提醒`,
  ],
  signReport: [
    'line-blue',
    `
    ic_signReport_add circle-plus
    ic_signReport_delete badge-x line-red
    checkBox_major square-tick
    unCheckBox_major square line-light
    add_major square-plus
    reduce_major square-minus
    radioSelected_icon2 radio
    radioUnSelected_icon2 ring line-light`,
  ],
  sport: [
    'line-gray',
    `
    achievement_icon trophy soft-yellow
    badage_icon medal soft-orange
    thumbed_icon thumb-up! line-red
    thumbnot_icon thumb-up
    thumbwhite thumb-up line-white
    arrow_up_white up line-white
    arrow_down_white down line-white
    share_bg =run:share
    thumb_black thumb-up line-dark
    mySport_icon run soft-green
    bgBottom_icon =run:foot
    decrator_ic =run:corner
    bg_top_ic =run:top`,
  ],
  supplyerInvest: [
    'line-blue',
    `
    add_photo_select camera-plus
    show_trangle triangle-down
    hide_trangle triangle-right line-gray
    up_arrow_blue up
    down_arrow_blue down
    complete_green disc-tick line-green`,
  ],
  tabAddressBook: [
    'line-gray',
    `
    add_blue plus line-blue
    ic_group users-group soft-blue
    selected radio line-blue
    select circle line-light
    icon_searchGray search
    ic_travelSelected disc-tick line-blue
    ic_travelSelect ring line-light
    ic_changYunLianXiReng star! line-yellow
    ic_changYunLianXiReng1 star
    all_selected checks line-blue
    not_all_selected checks line-light
    left_babel tag soft-orange
    addressBook_arrowUp up
    addressBook_arrowDown down
    del_small_fox x`,
  ],
  task: [
    'line-gray',
    `
    task_shape subtask
    task_compelet disc-tick line-blue
    task_compelet_over disc-tick line-light
    task_rectangle copy line-light`,
  ],
  taskManage: [
    'line-gray',
    `
    task_loseEfficacy disc-slash line-light
    task_unDoneStatu ring
    task_doneStatu disc-tick line-blue
    modalbg_task =taskGround
    unchecked_square square line-light
    checked_square square-tick line-blue
    more dots line-middle
    rightGrayArrow right line-light
    done_white tick line-white
    done tick line-blue
    taskNameRight right
    combinedShape subtask line-blue
    doneStatu disc-tick line-green
    unDoneStatu ring line-blue
    loseEfficacy disc-slash
    copyTo copy
    empty =scene:silent
    ic_call phone soft-green
    ic_email mail soft-blue`,
  ],
  TodayGoal: [
    'line-gray',
    `
    todayGoal trophy soft-yellow
    todayGoalWhite trophy line-white
    today_yuanhuan ring line-light
    today_xuanzhong radio line-blue
    today_baiying =badge:silver
    today_buojin =badge:platinum
    today_huangjin =badge:gold
    today_qingtong =badge:bronze
    today_zhaunshi =badge:diamond
    today_add plus float-blue
    scatteredLight =rays
    today_cancel =roundButton:x
    today_like thumb-up! line-red
    today_dislike thumb-up
    today_leftPointer left
    today_rightPointer right`,
  ],
  travelApplication: [
    'line-gray',
    `
    rectangleCopy3 =trip:境内和港澳/train/blue
    rectangleCopy2 =trip:境外和台湾地区/plane/orange
    Rule_arrow_right right line-light
    Rule_trip_showTag triangle-down line-blue
    Rule_trip_hideTag triangle-right
    Rule_selectCompany building line-blue
    Rule_combinedShape calendar line-middle
    Rule_ContactAddd circle-plus line-blue
    Rule_ContactAdd circle-minus line-red
    Rule_travelSelected disc-tick line-blue
    Rule_travelSelect ring line-light
    Rule_travelPagework triangle-down
    Rule_travelPageworked triangle-up line-blue
    ic_travelOldPassport =pass:oldPassport
    ic_travelNewPassport =pass:newPassport
    ic_travelHKPass =pass:hongKong
    ic_travelTaiwanPass =pass:taiwan
    ic_travelTaiwanesePass =pass:taiwanese
    ic_travelAffirm tick line-blue`,
  ],
  userManual: [
    'line-gray',
    `
    um_information1 =manual:资讯/red/tabs/a
    um_information2 =manual:资讯/red/tabs/bar
    um_information3 =manual:资讯/red/grid/b
    um_information4 =manual:资讯/red/sheet/a
    um_information5 =manual:资讯/red/search/a
    um_information6 =manual:资讯/red/search/b
    um_addressBook1 =manual:通讯录/blue/people/b
    um_addressBook2 =manual:通讯录/blue/list/b
    um_addressBook3 =manual:通讯录/blue/card/b
    um_addressBook4 =manual:通讯录/blue/question/a
    um_addressBook5 =manual:通讯录/blue/people/a
    um_addressBook6 =manual:通讯录/blue/search/a
    um_addressBook7 =manual:通讯录/blue/list/a
    um_bookingRoom1 =manual:订会议室/blue/times/a
    um_bookingRoom2 =manual:订会议室/blue/search/b
    um_bookingRoom3 =manual:订会议室/blue/sheet/a
    um_bookingRoom4 =manual:订会议室/blue/form/b
    um_bookingRoom5 =manual:订会议室/blue/question/a
    um_bookingRoom6 =manual:订会议室/blue/list/a
    um_bookingRoom7 =manual:订会议室/blue/detail/b
    um_workReport1 =manual:工作汇报/orange/tabs/a
    um_workReport2 =manual:工作汇报/orange/list/a
    um_workReport3 =manual:工作汇报/orange/list/bar
    um_workReport4 =manual:工作汇报/orange/form/a
    um_workReport5 =manual:工作汇报/orange/grid/a
    um_workReport6 =manual:工作汇报/orange/form/b
    um_workReport7 =manual:工作汇报/orange/sheet/b
    um_attendance1 =manual:签到/green/punch/a
    um_attendance2 =manual:签到/green/calendar/a
    um_attendance3 =manual:签到/green/calendar/b
    um_attendance4 =manual:签到/green/switches/a
    um_attendance5 =manual:签到/green/sheet/a
    um_attendance6 =manual:签到/green/punch/b
    um_attendance7 =manual:签到/green/question/a
    um_tripApplication1 =manual:出差申请/cyan/list/bar
    um_tripApplication2 =manual:出差申请/cyan/form/a
    um_tripApplication3 =manual:出差申请/cyan/form/b
    um_vote1 =manual:投票/violet/list/bar
    um_vote2 =manual:投票/violet/form/a
    um_vote3 =manual:投票/violet/form/b
    um_vote4 =manual:投票/violet/tabs/a
    um_vote5 =manual:投票/violet/switches/a
    um_vote6 =manual:投票/violet/detail/b
    um_vote7 =manual:投票/violet/figures/b
    um_cityData1 =manual:城市数据/navy/figures/a
    um_outApplication1 =manual:外出申请/green/list/bar
    um_outApplication2 =manual:外出申请/green/form/a
    um_outApplication3 =manual:外出申请/green/question/a
    um_outApplication4 =manual:外出申请/green/detail/b
    um_taskManagement1 =manual:任务管理/violet/tabs/a
    um_taskManagement2 =manual:任务管理/violet/tabs/b
    um_taskManagement3 =manual:任务管理/violet/search/a
    um_taskManagement4 =manual:任务管理/violet/list/bar
    um_taskManagement5 =manual:任务管理/violet/form/a
    um_taskManagement6 =manual:任务管理/violet/form/b
    um_taskManagement7 =manual:任务管理/violet/detail/a
    um_taskManagement8 =manual:任务管理/violet/list/a
    um_taskManagement9 =manual:任务管理/violet/sheet/a
    un_myInvoice1 =manual:我的发票/orange/list/bar
    un_myInvoice2 =manual:我的发票/orange/detail/b
    un_myInvoice3 =manual:我的发票/orange/code/a
    un_myInvoice4 =manual:我的发票/orange/form/b
    um_meeting1 =manual:会议/blue/detail/a
    um_meeting2 =manual:会议/blue/code/a
    um_activity1 =manual:活动/pink/list/bar
    um_activity2 =manual:活动/pink/form/a
    um_activity3 =manual:活动/pink/form/b
    um_activity4 =manual:活动/pink/tabs/a
    um_activity5 =manual:活动/pink/detail/a
    um_activity6 =manual:活动/pink/people/b
    um_activity7 =manual:活动/pink/sheet/a
    um_activity8 =manual:活动/pink/figures/b
    um_portrait1 =manual:我的人像/teal/card/a
    um_portrait2 =manual:我的人像/teal/camera/b
    um_portrait3 =manual:我的人像/teal/camera/a
    um_data1 =manual:个人资料/blue/card/a
    um_data2 =manual:个人资料/blue/card/b
    um_data3 =manual:个人资料/blue/code/a
    um_card1 =manual:我的名片/navy/card/a
    um_card2 =manual:我的名片/navy/card/b
    um_collection1 =manual:我的收藏/yellow/tabs/bar
    um_setting1 =manual:设置/gray/switches/b`,
  ],
  vacation: ['over-blue', 'scrollTop_icon arrow-bar-to-up'],
  workReport: [
    'line-blue',
    `
    mask photo
    addButton square-rounded-plus
    move grip line-light
    road share-3
    add_button circle-plus
    solid_add plus float-blue
    solid_add2 plus float-cyan
    solid_today =today
    inputSign edit
    d_youjiantou right line-light
    d_screening_s square-tick
    d_screening square line-light`,
  ],
  quickEntry: [
    'disc-blue',
    `
    oldMessage history
    dispatch file-text disc-red
    circle peaks disc-pink
    schedule calendar-time disc-cyan`,
  ],
};
