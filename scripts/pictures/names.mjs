/**
 * What each picture shows: `name glyph look`, by folder. A look is a form and a colour: l line, f filled, c white on a
 * disc, t white on a tile, s on a soft tile. Without one the folder's own holds. `=` names a drawing of drawings.mjs.
 */
export const names = {
  activityNew: [
    'l-gray',
    `
    ic_def_portrait =portrait
    releaseActivity send l-blue
    Group3 users-group c-blue
    Group6 users-plus c-green
    Groupguanli settings-2 c-orange
    success =success
    enrollSuccess =enrolled
    activity_attention star l-gray
    activity_attention01 star f-yellow
    combinedShape dots-circle-horizontal l-gray
    look eye l-gray
    activity_consulting message-question l-blue
    actGroSelected circle-check f-blue
    anonymouUser user-question c-light
    deletePeople user-minus l-red
    newPeople user-plus l-blue
    arowr chevron-right l-light
    addActivityPic photo-plus s-blue
    iconDefaultForRow =rowPicture
    iconDefaultForBig =bigPicture`,
  ],
  appImages: [
    't-blue',
    `
    icon_groupBusiness building-store t-orange
    icon_groupLand building-community t-green
    icon_groupServer home-heart t-cyan
    icon_groupCard6 id-badge-2 t-purple
    icon_groupCapital coins t-yellow
    icon_groupBuild crane t-red
    loginGround =loginGround
    bg_login_man =loginMan
    bg_buscard_everyMondayWord =card:calendar-week/purple
    bg_buscard_diligent =card:clock-check/blue
    bg_buscard_diligentDescription =card:clock-question/blue
    bg_buscard_efficiency =card:bolt/orange
    bg_buscard_diligenceMan =card:user-star/blue
    bg_buscard_plan =card:list-check/green
    bg_buscard_rankingList =card:trophy/yellow
    bg_buscard_upperSkid =card:chevrons-up/gray
    bg_buscard_almighty =card:stars/pink
    bg_buscard_almightyDescribe =card:message-star/pink
    bg_buscard_almighty01 =card:award/pink
    bg_buscard_efficiency01 =card:rocket/orange
    bg_buscard_Diligence01 =card:medal/blue
    bg_buscard_plan01 =card:target-arrow/green
    bg_buscard_high =card:trending-up/red
    bg_buscard_highDescribe =card:chart-dots/red
    bg_buscard_planImg =card:clipboard-check/cyan
    bg_buscard_planImgDescribe =card:clipboard-text/cyan`,
  ],
  arrow: [
    'l-light',
    `
    arrow_right_line chevron-right
    arrow_left_line chevron-left
    arrowDownGray chevron-down l-gray
    arrowUpGray chevron-up l-gray`,
  ],
  assetInventory: ['t-blue', `asset_scan scan`],
  ballot: [
    'l-gray',
    `
    ballot_rectangle3 square-check f-blue
    ballot_rectangle3Copy square
    ballot_rectangle2 circle-check f-blue
    ballot_rectangle2Copy circle
    ballot_Oval circle-plus l-blue
    ballot_group chart-bar l-blue
    ballot_trash trash
    ballot_deleteLine =hairline
    end_icon =stamp:已结束/gray
    part_icon =stamp:已参与/green`,
  ],
  birthdayRemind: [
    't-pink',
    `
    kvz_lanfenglog =wordmark
    kvz_birthday_1 =birthday:1
    kvz_birthday_2 =birthday:2
    kvz_birthday_3 =birthday:3
    kvz_birthday_4 =birthday:4
    kvz_inductione_1 =anniversary:1
    kvz_inductione_2 =anniversary:2
    kvz_inductione_3 =anniversary:3
    kvz_inductione_4 =anniversary:4
    kvz_inductione_5 =anniversary:5
    kvz_ruzhi_log confetti c-orange
    kvz_shengr_log cake c-pink`,
  ],
  bookMeeting: [
    'l-gray',
    `
    ic_groupSelect users
    ic_groupSelected users l-blue
    ic_addSelect square-plus
    ic_addSelected square-check f-blue
    ic_singleSelect circle
    ic_singleSelected circle-check f-blue
    bookRoom calendar-plus t-blue
    time clock l-blue
    RMR_displayAll chevrons-down l-blue
    RMR_predetermineDone =success
    RMR_selectPerson user-plus l-blue
    RMR_checkPerson user-check l-green
    RMR_alarm alarm l-orange`,
  ],
  busIdentifier: [
    'l-blue',
    `
    icon_sj device-mobile
    icon_yj mail
    icon_dz map-pin
    icon_dh phone
    ic_first =medal:1
    ic_second =medal:2
    ic_third =medal:3
    ic_bookmeeting_dinnernum tools-kitchen-2 l-gray
    ic_bookmeeting_playernum users l-gray`,
  ],
  common: [
    'l-gray',
    `
    graySearch_icon search
    default_user_photo =portrait
    icon_delete_photo x c-red
    icon_information_add plus l-blue
    icon_remove circle-minus f-red
    icon_plus_solid circle-plus f-blue
    icon_unknown help-circle c-light
    icon_newAddMorenew layout-grid-add l-gray
    icon_newIcon =pill:NEW/red
    icon_empty_data =empty
    icon_search_clear circle-x f-light
    ic_right_arrow chevron-right l-light
    broken_net =noNet
    poor_net =poorNet
    error_page =errorPage
    logo_small =logo
    networkdisk cloud-up t-blue`,
  ],
  'common-share': [
    'c-green',
    `
    icon_share_weChat messages c-green
    icon_delvarine_circle aperture c-blue
    icon_delvarine_contact user-heart c-cyan
    icon_share_timeline_circle camera-heart c-orange
    icon_share_session_contact message-user c-teal
    icon_share_timeLine aperture c-green
    ic_share_webViewAndroid world c-navy
    icon_share_refresh refresh c-gray
    icon_share_IM message-circle-share c-blue`,
  ],
  commonProblem: [
    't-blue',
    `
    ic_commonProblem_info news t-blue
    ic_commonProblem_VodOror briefcase t-cyan
    ic_commonProblem_login login t-green
    ic_commonProblem_personInfo user t-purple
    ic_commonProblem_techProcess route t-orange
    ic_commonProblem_tel address-book t-teal
    commonProblem_travel plane l-blue
    commonProblem_meeting calendar-event l-blue
    commonProblem_infos news l-blue
    commonProblem_userInfo user-circle l-blue
    commonProblem help-circle l-blue`,
  ],
  commonWork: [
    't-blue',
    `
    ic_commonWork_default apps t-light
    default_icon_image apps t-gray
    productLibrary packages t-orange
    learn school t-green
    BusinessSchool certificate t-purple
    ConferenceList microphone-2 t-navy
    MarketingAlliance affiliate t-pink
    ProjectRecordList folder-check t-cyan
    ResearchData chart-dots-3 t-teal
    activityHomeList balloon t-red
    applyForPublicOut walk t-green
    applyingLeaves beach t-orange
    ballot checkbox t-purple
    covidQuestionnaire heart-rate-monitor t-red
    ic_busCard_clientManager users-group t-blue
    clientManageHome map-2 t-green
    deliveryCRHome home-check t-teal
    holidayChange calendar-repeat t-orange
    housePreAcceptance home-search t-cyan
    infoSharePlatform building-skyscraper t-navy
    meeting calendar-event t-blue
    pMIndex timeline-event t-purple
    projectAcceptance rosette-discount-check t-green
    recommendCustomerContainer user-star t-yellow
    seniorWeekly calendar-week t-navy
    signIn fingerprint t-green
    taskManage checklist t-blue
    travelApplication plane-departure t-cyan
    travelService luggage t-orange
    useSealEdit rubber-stamp t-red
    workReport report t-purple
    ic_busCard_workPlat device-desktop-analytics t-navy
    marketReport chart-histogram t-red
    faceEntry face-id t-cyan
    shceduleManage calendar-time t-teal
    complaintManage message-report t-red
    assetInventory barcode t-gray
    enterpriseEmail mail t-blue
    viewCreation palette t-pink
    marketingDailyReport chart-line t-orange
    paymentOrder receipt-yuan t-yellow
    videoMonitor device-cctv t-navy
    memorandum notebook t-yellow
    supplyInvest zoom-check t-teal
    biManage chart-pie-2 t-purple
    processList sitemap t-blue
    zhiye_delvarine_icon =tileJpg:leaf/green
    delvarineClub crown t-yellow
    fineReport report-analytics t-green
    davoZerovIvuvo table t-cyan
    enterpriseCircleHome aperture t-pink
    mediaRelations speakerphone t-orange
    DIDI_taxi car t-orange
    capitalInfoChart_icon chart-candle t-red
    thinkTank bulb t-yellow
    delvarineParty flag-3 t-red
    projectDaily clipboard-data t-teal
    employeeWelfare gift t-pink
    singReport_icon signature t-navy
    commonWork layout-grid t-blue`,
  ],
  complainManager: [
    'l-blue',
    `
    addBtn_icon plus c-blue
    circleBtn_selected circle-check f-blue
    circleBtn_unselected circle l-light
    contact_add user-plus l-blue`,
  ],
  conference: [
    'l-gray',
    `
    icon_meetingDate calendar
    icon_meetingPlace map-pin
    icon_banner =banner:presentation/navy
    icon_meeting_default =banner:building-community/blue
    ConferenceNav compass t-blue`,
  ],
  contact: [
    'l-gray',
    `
    Dcontact_add user-plus l-blue
    Dcontact_dele user-minus l-red
    Dcontact_label tags t-orange
    Dcontact_waibu world t-green
    Dcontact_wodebumen users t-cyan
    Dcontact_jiagou hierarchy-2 t-blue
    Dcontact_addLabel tag-plus l-blue
    Dcontact_deleteLabel tag-minus l-red
    Dcontact_screening filter
    Dcontact_noChoose circle l-light
    Dcontact_jiahao plus l-blue
    Dcontact_noUser =noPeople`,
  ],
  covidManagement: [
    'l-gray',
    `
    covidDel trash
    covidSort arrows-sort
    tabAdmin user-shield l-blue
    tabExport file-export l-blue
    tabTemplate template l-blue
    tabDataManagement database l-blue
    tabNotify bell-ringing l-blue
    covidSelected circle-check f-blue
    covidUnSelected circle l-light
    covidMultiSelected square-check f-blue
    covidMultiUnSelected square l-light
    tabCovidQuestionnaire clipboard-heart t-green
    tabCovidReport report-medical t-blue
    tabLocalPolicy gavel t-orange
    tabRiskLevel alert-triangle t-red
    upload cloud-upload l-blue`,
  ],
  crm: [
    'l-gray',
    `
    CRM_add plus c-blue
    CRM_SelectCompany building l-blue
    CRM_SelectPeople user l-blue
    CRM_SelectPosition briefcase l-blue
    CRM_SelectProject folder l-blue
    ic_searchGray search
    ic_cmh_search search l-dark
    locations map-pin
    mylocation current-location l-blue
    ic_cmh_filtrate filter l-dark
    ic_input_arrow_right chevron-right l-light
    ic_map_selected map-pin f-red
    ic_delete circle-minus l-red`,
  ],
  default: [
    'l-light',
    `
    iconDefaultForPortrait =portrait
    iconDefaultCarousel =placeholder:16x9/photo
    iconDefaultListImage =placeholder:4x3/photo
    iconDefaultPlaneGraph =placeholder:4x3/layout-board-split
    iconDefaultForAd =placeholder:16x9/speakerphone
    default_1_1 =placeholder:1x1/photo
    default_16_9 =placeholder:16x9/photo-scan
    empty =empty`,
  ],
  deliveryCheckBuild: [
    'l-gray',
    `
    filterUncheck_icon filter
    filterChecked_icon filter f-blue
    hasDownLoad_icon circle-check f-green
    reserved_icon calendar-check l-orange
    download_icon download l-blue
    select_icon check l-blue`,
  ],
  enterpriseCircle: [
    'l-gray',
    `
    kvz_circle_zanai thumb-up
    kvz_circle_zanai3 thumb-up l-white
    kvz_circle_zanai2 thumb-up f-blue
    kvz_circle_pinlun message-circle
    kvz_circle_addbut plus c-blue
    kvz_circle_duntai activity t-blue
    kvz_circle_huati hash t-orange
    kvz_circle_wode user t-green
    kvz_circle_p_delete x c-dark
    kvz_circle_p_image photo l-blue
    kvz_circle_open_image arrows-maximize l-white
    kvz_circle_p_huati hash l-orange
    kvz_circle_p_quanzi circles l-green
    kvz_circle_p_biaoqing mood-smile l-yellow
    kvz_circle_p_biaoqing2 keyboard l-gray
    kvz_circle_p_addimage =addPicture
    kvz_circle_rect square l-light
    kvz_circle_rect_selected square-check f-blue
    kvz_circle_wd_pl message-2 t-cyan
    kvz_circle_wd_dz heart t-pink
    kvz_circle_wd_fb send t-blue
    kvz_circle_wd_ht hash t-orange
    kvz_circle_wd_qz circles t-green
    kvz_circle_wd_xx bell t-red
    kvz_circle_zhanwei =placeholder:1x1/aperture
    kvz_circle_search search
    kvz_circle_circlePhoto camera-plus s-blue
    kvz_circle_zhuanfa share-3
    kvz_circle_zhuanfa1 share-3 l-blue
    kvz_circle_pingOrzan dots c-light
    kvz_circle_video video l-red
    kvz_circle_player player-play c-dark
    kvz_ht_sy home t-blue
    kvz_ht_sy1 home-2 s-blue
    kvz_ht_td users t-green
    kvz_ht_bj edit t-orange`,
  ],
  entry: [
    'l-white',
    `
    position_bg =ribbon
    entry_happy =celebrate
    entryYears =years
    entry =entryCard
    closeX_icon circle-x l-white
    share_remain_icon share c-orange
    share_close_icon x c-gray`,
  ],
  faceEntry: [
    'l-blue',
    `
    FE_bgForButton =buttonGround
    FE_done =success
    FE_howToPlay =faceFrame
    FE_tips alert-circle l-orange
    FE_getting loader l-blue`,
  ],
  guide: [
    'l-white',
    `
    intro_slide hand-move l-white
    intro_enterChannel layout-grid-add l-white
    intro_seniorWeek calendar-week l-white
    intro_dragSort hand-finger l-white
    intro_IKnow =outlineButton:我知道了
    workPass_handScroll hand-two-fingers l-white
    workPass_know =outlineButton:知道了
    workPass_lookAll =outlineButton:查看全部
    workPass_lookMess message l-white
    workPass_swip arrows-vertical l-white
    workPass_menu menu-2 l-white
    workPass_AllApplication apps l-white
    workPass_wait clock-pause l-white
    bookMeeting_meetingList list-details l-white
    bookMeeting_remindInfo info-circle l-white
    kvzTiaoGuo =outlineButton:跳过
    guide1 =guide:1
    guide2 =guide:2
    guide3 =guide:3`,
  ],
  hotTalk: ['l-gray', `ic_delete_photo x c-dark`],
  interactIcons: [
    'l-gray',
    `
    ic_add_photo_line =addPicture
    icon_workpass_more dots
    icon_workpass_drag menu l-light
    state_finish =state:check/green
    state_delay_finish =state:check/orange
    state_delay =state:clock/red
    state_not_start =state:minus/gray
    state_working =state:player-play/blue
    state_predict_delay =state:alert-triangle/yellow
    PM_buttonSelected circle-check f-blue
    PM_buttonUnSelected circle l-light
    ImageEngine_arrowDown chevron-down
    ImageEngine_right chevron-right
    ImageEngine_shang chevron-up
    work_delete circle-minus f-red
    ic_del_trash_line trash
    ic_del_fork_gray_face x c-gray
    ic_del_badge_pink x c-pink
    ic_del_badge_blue x c-blue
    ic_del_out_pink_face user-x l-pink
    ic_del_close x l-dark
    ic_del_lightGray circle-x f-light
    ic_add_badge_green plus c-green
    ic_add_photo_line_alpha camera-plus l-light
    ic_add_tag_line tag-plus l-blue
    ic_bookMeeting_seat armchair l-gray`,
  ],
  'land-partner': [
    'l-gray',
    `
    icon_delete_gray circle-x f-gray
    icon_add_photo2 =addPicture
    icon_right_arrow chevron-right l-light`,
  ],
  login: [
    'l-gray',
    `
    loginSign user-circle l-blue
    loginHead user
    loginPsw lock
    choosed square-rounded-check f-blue
    choose square-rounded l-light
    showPwd eye
    hidePwd eye-off
    kvzLogin_bg =skyline:day
    kvzLogin_bg_h =skyline:night
    kvzLogin_logo =logo
    kvzLogin_huxin =arc:day
    kvzLogin_huxin_h =arc:night
    tl_slider arrow-right c-blue
    tl_slider1 check c-green
    tl_slider2 x c-red
    tl_slider3 refresh l-white`,
  ],
  logisticsRealEstate: [
    'l-gray',
    `
    add_Customer user-plus t-blue
    ic_add plus l-blue
    ic_phone phone l-green
    down_arrow chevron-down
    up_arrow chevron-up
    ic_del trash
    icon_businessCard id l-blue
    checkBox square-check f-blue
    unCheckBox square l-light
    calculation calculator t-orange
    collectCustomers user-heart t-pink
    collectingDemand clipboard-list t-cyan
    selectedIcon check l-blue
    triangleDownIcon caret-down f-gray
    triangleUpIcon caret-up f-blue
    share share l-blue
    resourceShow caret-down f-blue
    resourceHide caret-right f-blue
    workPlatform device-desktop t-navy
    project_check checks t-green
    project_Introduce info-square t-blue
    project_custormer users t-cyan
    project_resource building t-purple
    check_big_pic zoom-in l-white
    video_Image =placeholder:16x9/video
    video_pic player-play c-dark
    arrow_down_grey arrow-down
    arrow_up_blue arrow-up l-blue
    switch switch-horizontal l-blue
    voice microphone l-blue
    voice_pause player-pause c-blue
    voice_start player-play c-blue
    rename pencil l-blue
    heel flag l-blue
    heelGray flag
    project building-estate l-blue
    projectGray building-estate
    workBench layout-dashboard l-blue
    workBenchGray layout-dashboard
    position current-location l-blue
    recoding_ic microphone c-red
    record_stop_ic player-stop c-red
    complete_ic check c-green
    voice_wave_ic wave-sine l-blue
    isChecked_ic circle-check f-blue
    notChecked_ic circle l-light`,
  ],
  logoIcons: [
    't-blue',
    `
    icon_business =company:building-store/orange
    icon_land =company:building-community/green
    icon_server =company:home-heart/cyan
    icon_group =company:building-skyscraper/blue
    icon_capital =company:coins/yellow
    icon_build =company:crane/red
    dateIcon calendar l-gray`,
  ],
  main: [
    'l-gray',
    `
    business briefcase
    business_selected briefcase f-blue
    home_none news
    home_selected news l-blue
    moreButtonClicked layout-grid f-blue
    moreButton layout-grid
    profile user
    profile_selected user f-blue
    message message-circle
    message_selected message-circle f-blue
    workhome apps
    workhome_selected apps f-blue
    tab_mail mail
    tab_mail_selected mail f-blue
    tab_addressBook address-book
    tab_addressBook_selected address-book l-blue
    tab_folder box
    tab_folder_selected box l-blue
    tab_memorandum notebook
    tab_memorandum_selected notebook l-blue
    codeImage qrcode l-dark
    ic_myCollection bookmark l-orange
    tjpd layout-grid-add l-blue
    searchList list-search
    searchItem search l-light
    ssq map-pin l-dark
    ssqNight map-pin l-white
    more_icon dots-vertical
    ic_vodOror_scan scan l-dark
    ic_vodOror_scan2 scan l-white
    ic_vodOror_voice microphone l-dark
    ic_vodOror_voice2 microphone l-white
    ic_vodOror_panel layout-bottombar-expand l-white
    workpass_background =skyline:work
    basement =banner:building-warehouse/teal
    basementIcon building-warehouse t-teal
    ic_vodOror_message message-dots l-dark
    ic_vodOror_right chevron-right l-white
    ic_vodOror_search search l-dark
    vodOror_stockAdd trending-up l-red
    vodOror_stockFall trending-down l-green
    ic_vodOror_integral coin c-yellow
    ic_vodOror_integralDone coin c-light
    vodOror_know =outlineButton:知道了
    vodOror_verbInfo news t-blue
    vodOror_verbGreet mood-happy t-orange
    vodOror_verbStock chart-candle t-red
    vodOror_verbWeather cloud t-cyan
    vodOror_stock =banner:chart-line/red
    vodOror_weather sun-high c-yellow
    vodOror_weatherBtn cloud-search l-blue
    vodOror_greet =greet
    vodOror_remind bell l-orange
    kvzWork_px arrows-sort l-blue
    kvzWork_sc circle-minus f-red
    kvzWork_scadd circle-plus f-blue
    kvzMainLog =logo
    kvzMainLog1 =logoPale:day
    kvzMainLog2 =logoPale:night
    kvzYouXiangSelect mail-opened f-blue
    kvzYouXiang mail-opened
    toTopButton arrow-bar-to-up c-blue
    speed_icon rocket l-blue
    load_icon refresh l-blue
    kvzliucheng_ka =workCard:liucheng
    kvzrcheng_ka =workCard:richeng
    kvzgongzuo_ka =workCard:gongzuo
    kvzrenwu_ka =workCard:renwu
    kvzmeet_ka =workCard:meet
    kvzxiaoshou_ka =workCard:xiaoshou
    kvzIntegral_ka =workCard:integral
    kvzMemorandum_ka =workCard:memo
    kvzData_ka =workCard:data
    kvzNews_ka =workCard:news
    kvzLearn_ka =workCard:learn
    learn_recent history t-blue
    learn_task checklist t-green
    learn_favorite heart t-pink
    tongji_ka =workCard:tongji
    kvzIntegralEntrance_ka =workCard:entrance
    kvzSwiper_l =swiperDot:on
    kvzSwiper_r =swiperDot:off
    kvzSlash_lan slash l-blue
    kvzSlash_bai slash l-white
    kvzEwm qrcode l-white
    kvzfuceng1 =glow:1
    kvzfuceng2 =glow:2
    kvzmeeting presentation t-blue
    kvzaddress map-pin l-orange
    kvztexst file-text t-cyan
    kvzEmailtest mail-check t-green
    kvzZiDingYi adjustments-horizontal l-blue
    kvzYouXiangfu mail-forward t-orange
    switchDepartment switch-3 l-blue`,
  ],
  managementReport: ['l-gray', `report_default report`],
  marketingAlliance: [
    'l-gray',
    `
    moreForTitle dots
    date calendar
    read eye
    favor star
    praise thumb-up
    write pencil l-blue`,
  ],
  marktingReport: [
    'l-gray',
    `
    champion_ic =medal:1
    secondPlace_ic =medal:2
    thirdPlace_ic =medal:3
    change_icon arrows-exchange l-blue`,
  ],
  media: [
    'l-gray',
    `
    media_noslect circle l-light
    media_slect circle-check f-blue
    media_seach search
    media_xiaosanjiao caret-down f-gray
    media_xiangshang arrow-up l-blue
    media_saoyisao scan l-blue
    media_bianji edit l-blue`,
  ],
  'meeting-room': [
    'l-gray',
    `
    icon_room door t-blue
    icon_phone phone
    icon_projector device-projector
    icon_video video
    icon_fruit apple
    icon_flower flower
    icon_down_fill caret-down f-gray`,
  ],
  memorandum: [
    'l-gray',
    `
    being_sticky pin f-orange
    remove_sticky pinned-off l-orange
    delete_invalid trash l-light
    delete_valid trash l-red
    delete_oval circle l-light
    image_rect photo l-blue
    show_toolbar typography l-blue`,
  ],
  message: [
    'c-blue',
    `
    checked circle-check f-blue
    check circle l-light
    z8 check l-blue
    start_icon star f-yellow
    add plus l-blue
    reminder clock-hour-9 t-green
    sysMessageRemind bell-ringing t-blue
    staticNumber =pill:99+/red
    meeting_remind calendar-event t-orange
    triangle_top triangle f-white
    start0 star l-light
    start1 star-half f-yellow
    start3 star f-orange
    start4 star f-red
    conference_remind presentation t-purple
    conference_planManage timeline-event t-teal
    kvzSet settings l-gray
    kvz_m_set settings c-gray
    kvz_m_citydata building-skyscraper c-cyan
    kvz_m_daiban checklist c-orange
    kvz_m_daka fingerprint c-green
    kvz_m_genduo dots c-gray
    kvz_m_gzhb report c-purple
    kvz_m_hwtx presentation c-navy
    kvz_m_hytx calendar-event c-blue
    kvz_m_jhtx timeline-event c-teal
    kvz_m_rcgl calendar-time c-cyan
    kvz_m_sc trash c-red
    kvz_m_tpwj checkbox c-purple
    kvz_m_jkbs heart-rate-monitor c-red
    kvz_m_xsrb chart-line c-orange
    kvz_m_xmrb clipboard-data c-teal
    kvz_m_xttx bell c-blue
    kvz_m_yx mail c-navy
    kvz_m_jt chevron-right l-light
    kvz_m_yjfk message-report c-yellow
    kvz_m_sjgl clock-play c-pink
    kvz_m_hd balloon c-pink
    kvz_m_rwgl list-check c-green
    kvz_m_circle aperture c-orange
    capital_msgicon coins c-yellow
    capital_thread git-branch c-navy
    thinkTank bulb c-yellow
    party_msgicon flag-3 c-red
    kvz_m_mrmb target c-red
    ic_message_search search l-dark
    ic_message_public volume l-blue
    ic_message_circle aperture l-orange
    ic_message_chedule calendar l-green
    kvz_m_question help c-cyan
    ic_Triangle_night triangle f-dark
    im_group users-plus l-dark
    im_file file-arrow-right l-dark
    setting_ic settings l-dark`,
  ],
  moodCalendar: [
    'l-gray',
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
  myInvoice: ['l-gray', `icon_delete trash l-red`],
  navIcon: [
    'l-dark',
    `
    ic_nav_scan scan l-white
    ic_nav_scan_right scan
    ic_nav_search search
    ic_nav_back chevron-left
    ic_nav_share share
    ic_nav_more_right dots
    ic_nav_add plus`,
  ],
  newConference: [
    'l-blue',
    `
    mainStage =banner:microphone-2/purple
    NCF_hotel bed
    NCF_location map-pin
    NCF_seatNumber armchair
    NCF_upToDate calendar-check
    NCF_dineLocation tools-kitchen-2
    NCF_clock clock
    NCF_arrow chevron-right l-light`,
  ],
  newsCenter: [
    'l-gray',
    `
    comment_dianzan thumb-up f-blue
    comment_dianzan_false thumb-up
    number_dianzan heart
    number_liulan eye
    comment_anonymity square-check f-blue
    comment_anonymity_false square l-light
    comment_collect star f-yellow
    comment_collect_false star
    informationSearch_delet x l-light
    ic_gray_upArrow chevron-up
    info_Triangle_up caret-up f-gray
    info_Triangle_down caret-down f-gray
    information_word =file:W/blue
    information_ppt =file:P/orange
    information_pdf =file:PDF/red
    information_xls =file:X/green
    information_picture =file:photo/cyan
    informationSearch_delet_all trash
    ic_job_searchItem list-search
    information_Triangle caret-right f-gray`,
  ],
  ocrIcon: [
    'l-white',
    `
    ic_ocr_back chevron-left
    ic_ocr_businessCard id
    ic_ocr_email mail
    ic_ocr_invoice receipt-2
    ic_ocr_qrcode qrcode
    ic_ocr_text text-scan-2
    ic_ocr_wechat messages`,
  ],
  partner: [
    'l-gray',
    `
    partnerIdDZ =pill:地主/green
    partnerIdGZ =pill:顾主/orange
    partnerCorner =corner
    partnerjtxy file-certificate t-blue
    partner01 user-star t-yellow
    partner02 building-estate t-green
    partner03 coin t-orange
    partnerJh plus c-blue
    partnerFind zoom-scan l-blue
    partnerIndex home
    partnerIndex01 home f-blue
    partnerCustomer users
    partnerCustomer01 users l-blue
    partnerMessage message
    partnerMessage01 message f-blue
    partnerCommission wallet
    partnerCommission01 wallet l-blue
    partnercheckFalse square-rounded l-light
    partnercheckTrue square-rounded-check f-blue
    partnerfd zoom-in
    descending sort-descending l-blue
    Ascending sort-ascending l-blue
    partnerSort arrows-sort
    downArrow chevron-down
    activityRule book l-orange
    deleteImage x c-red
    garbageImage trash
    rightkeyhead arrow-right-circle l-blue
    rightArrow chevron-right l-light
    parnterAdd user-plus l-blue
    agriculturalBank =bank:plant-2/green
    buildBank =bank:building-bank/blue
    businessCirclesBank =bank:building-store/red
    attractInvestmentBank =bank:coins/orange
    trafficBank =bank:road/navy
    addImage =addPicture
    isChecked0 circle l-light
    isChecked1 circle-check f-blue`,
  ],
  payOrder: [
    't-blue',
    `
    payOrder receipt-yuan t-orange
    payOrder2 =banner:receipt-yuan/orange`,
  ],
  prevalidate: [
    'l-gray',
    `
    validate_icon home-check t-green
    triangleDown_icon caret-down f-gray
    triangleDownSelect_icon caret-down f-blue
    ic_search_black search l-dark
    ic_album album l-white
    ic_camera camera l-blue
    ic_switch_off =toggle:off
    ic_switch_on =toggle:on
    ic_take_photo =shutter
    triangle_left caret-left f-gray
    triangle_right caret-right f-gray
    checkBox_false square l-light
    checkBox_true square-check f-blue
    ic_down_line chevron-down
    icon_default =placeholder:4x3/home`,
  ],
  projetAcceptance: [
    't-blue',
    `
    bigDanger alert-octagon t-red
    civilazationConstructor helmet t-yellow
    ic_flow git-merge t-blue
    ic_flow_redFlag flag t-red
    ic_to_be_send send t-orange
    keyProgress key t-purple
    progressFeedback message-2-check t-green
    realMeasure ruler-measure t-cyan
    checked_icon circle-check f-blue
    unChecked_icon circle l-light
    ic_up_line chevron-up l-gray
    ic_step_unreached circle-dashed l-light
    ic_step_finished circle-check f-green
    ic_delete_20 x c-gray
    ic_empty =empty
    ic_weekly_oval circle-dot l-blue`,
  ],
  sealApplication: [
    'l-gray',
    `
    icon_decrease circle-minus l-blue
    icon_add circle-plus l-blue
    add_round circle-plus f-blue
    ic_arrow_del backspace
    del_round_red circle-minus f-red
    del_round_one circle-x f-light`,
  ],
  setting: [
    'l-gray',
    `
    ic_pre_rightHead =faceSample:good
    ic_pre_noPortrait =faceSample:none
    ic_pre_faceHide =faceSample:hidden
    ic_pre_blur =faceSample:blur
    ic_pre_improperDress =faceSample:dress
    ic_pre_right check c-green
    ic_pre_error x c-red
    app_selecteds circle-check f-blue
    app_Noselecteds circle l-light
    nameCard id-badge-2 l-blue
    myCard address-book l-green
    advice message-report l-orange
    rightB chevron-right l-light
    moneyCard receipt-tax l-purple
    faceID face-id l-cyan
    ic_right_line arrow-narrow-right
    ic_email mail l-blue
    ic_call phone-call l-green
    ic_chatMess message-dots l-orange
    showModal eye
    hiddeModal eye-closed
    ic_email_feedback mail-forward l-blue
    complete check l-blue
    itemleftbutton chevron-left
    zhankai chevron-down
    shouqi chevron-up
    jindu progress l-blue
    ic_version versions l-purple
    ic_set settings l-gray
    ic_useWeekly chart-bar l-cyan
    onlineService headset l-blue
    ic_btn_selected circle f-blue
    ic_btn_default circle l-light
    calendar_icon calendar l-blue`,
  ],
  shceduleManage: [
    'l-gray',
    `
    newCreate_icon plus c-blue
    divideArrow_icon chevron-right l-light
    map_icon map-pin
    time_icon clock
    close_icon x
    confirm_icon check l-blue
    radioSelected_icon circle-check f-blue
    radioUnSelected_icon circle l-light
    create_schedule calendar-plus l-blue
    schedule_setting settings
    create_task checkbox l-green
    share_schedule share-2 l-orange
    share_clicked square-check f-blue
    share_unClicked square l-light
    share_more dots`,
  ],
  shortcutEntrance: [
    'c-blue',
    `
    new_mail mail-plus c-blue
    new_schedule calendar-plus c-cyan
    scanning scan c-green
    shortcut_entry bolt c-orange
    voice_manager microphone c-purple
    work_report report c-teal
    change_workbench switch-3 c-navy`,
  ],
  signIn: [
    'l-gray',
    `
    icon_right_line chevron-right
    ic_clock clock
    ic_location map-pin l-blue
    ic_punchCard fingerprint l-blue
    ic_punchCardIn login-2 l-green
    ic_punchCardOut logout-2 l-orange
    ic_alert alert-circle l-orange
    ic_redAlert alert-circle f-red
    sign_company building l-blue
    sign_edit edit l-blue
    sign_expand chevron-down
    sign_fold chevron-up
    icon_left_line chevron-left
    icon_today calendar-due l-blue
    icon_btn_search search l-blue
    icon_btn_default circle l-light
    icon_menu menu-2 l-dark
    ic_punchSuccess =success
    ic_punchBackGround =punchGround
    ic_speedPunchAlert bolt c-orange
    ic_sign_settingTip bulb l-yellow
    sign_settingTipNew =pill:新/red`,
  ],
  signReport: [
    'l-gray',
    `
    ic_signReport_add circle-plus f-blue
    ic_signReport_delete circle-minus f-red
    checkBox_major square-check f-blue
    unCheckBox_major square l-light
    add_major square-plus l-blue
    reduce_major square-minus l-blue
    radioSelected_icon2 circle-check f-blue
    radioUnSelected_icon2 circle l-light`,
  ],
  specialPlanManage: ['l-gray', `plan_file file-description l-blue`],
  sport: [
    'l-gray',
    `
    achievement_icon trophy t-yellow
    badage_icon award t-orange
    thumbed_icon thumb-up f-red
    thumbnot_icon thumb-up
    thumbwhite thumb-up l-white
    arrow_up_white chevron-up l-white
    arrow_down_white chevron-down l-white
    share_bg =runner:share
    thumb_black thumb-up l-dark
    mySport_icon run t-green
    bgBottom_icon =hills
    decrator_ic =confetti
    bg_top_ic =runner:top`,
  ],
  supplyerInvest: [
    'l-gray',
    `
    add_photo_select =addPicture
    show_trangle caret-down f-blue
    hide_trangle caret-right f-blue
    up_arrow_blue chevron-up l-blue
    down_arrow_blue chevron-down l-blue
    complete_green circle-check f-green`,
  ],
  tabAddressBook: [
    'l-gray',
    `
    add_blue plus l-blue
    ic_group users c-blue
    selected circle-check f-blue
    select circle l-light
    icon_searchGray search
    ic_travelSelected square-check f-blue
    ic_travelSelect square l-light
    ic_changYunLianXiReng star f-yellow
    ic_changYunLianXiReng1 star
    all_selected checks l-blue
    not_all_selected checks l-light
    left_babel tag l-orange
    addressBook_arrowUp chevron-up
    addressBook_arrowDown chevron-down
    del_small_fox x c-gray`,
  ],
  task: [
    'l-gray',
    `
    task_shape subtask
    task_compelet circle-check l-gray
    task_compelet_over circle-check f-green
    task_rectangle square-rounded l-light`,
  ],
  taskManage: [
    'l-gray',
    `
    task_loseEfficacy =stamp:已失效/gray
    task_unDoneStatu circle l-orange
    task_doneStatu circle-check f-green
    modalbg_task =banner:checklist/blue
    unchecked_square square l-light
    checked_square square-check f-blue`,
  ],
  TodayGoal: [
    'l-blue',
    `
    todayGoal target-arrow l-blue
    todayGoalWhite target-arrow l-white
    today_yuanhuan circle l-light
    today_xuanzhong circle-check f-blue
    today_baiying =badge:silver
    today_buojin =badge:platinum
    today_huangjin =badge:gold
    today_qingtong =badge:bronze
    today_zhaunshi =badge:diamond
    today_add plus c-blue
    scatteredLight =rays
    today_cancel x c-gray
    today_like thumb-up l-blue
    today_dislike thumb-down l-gray
    today_leftPointer chevron-left l-gray
    today_rightPointer chevron-right l-gray`,
  ],
  travelApplication: [
    'l-gray',
    `
    rectangleCopy3 square-check f-blue
    rectangleCopy2 square l-light
    Rule_arrow_right chevron-right l-light
    Rule_trip_showTag chevrons-down l-blue
    Rule_trip_hideTag chevrons-up l-blue
    Rule_selectCompany building l-blue
    Rule_combinedShape info-circle l-orange
    Rule_ContactAddd user-plus l-blue
    Rule_ContactAdd circle-plus f-blue
    Rule_travelSelected circle-check f-blue
    Rule_travelSelect circle l-light
    Rule_travelPagework briefcase
    Rule_travelPageworked briefcase l-blue
    ic_travelOldPassport =passport:brown/旧
    ic_travelNewPassport =passport:red/新
    ic_travelHKPass =passport:teal/港澳
    ic_travelTaiwanPass =passport:green/台
    ic_travelTaiwanesePass =passport:orange/台胞
    ic_travelAffirm rosette-discount-check l-green`,
  ],
  vacation: ['l-gray', `scrollTop_icon arrow-bar-to-up c-blue`],
  workReport: [
    'l-gray',
    `
    mask =shade
    addButton plus c-blue
    move menu l-light
    road route l-blue
    add_button circle-plus l-blue
    solid_add circle-plus f-blue
    solid_add2 circle-plus f-orange
    solid_today calendar-due c-blue
    inputSign asterisk l-red
    d_youjiantou chevron-right l-light
    d_screening_s filter f-blue
    d_screening filter`,
  ],
  quickEntry: [
    't-blue',
    `
    oldMessage history t-blue
    dispatch file-text t-red
    circle aperture t-orange
    schedule calendar-time t-cyan`,
  ],
};
