/** Picture names by folder; the file of a name is `<folder>/<name>.png` unless `files` says otherwise. */
export const folders = {
  activityNew:
    'ic_def_portrait releaseActivity Group3 Group6 Groupguanli success enrollSuccess activity_attention activity_attention01 combinedShape look activity_consulting actGroSelected anonymouUser deletePeople newPeople arowr addActivityPic iconDefaultForRow iconDefaultForBig',
  appImages:
    'icon_groupBusiness icon_groupLand icon_groupServer icon_groupCard6 icon_groupCapital icon_groupBuild loginGround bg_login_man bg_buscard_everyMondayWord bg_buscard_diligent bg_buscard_diligentDescription bg_buscard_efficiency bg_buscard_diligenceMan bg_buscard_plan bg_buscard_rankingList bg_buscard_upperSkid bg_buscard_almighty bg_buscard_almightyDescribe bg_buscard_almighty01 bg_buscard_efficiency01 bg_buscard_Diligence01 bg_buscard_plan01 bg_buscard_high bg_buscard_highDescribe bg_buscard_planImg bg_buscard_planImgDescribe',
  arrow: 'youjiantou arrowDownGray arrowUpGray',
  ballot:
    'ballot_rectangle3 ballot_rectangle3Copy ballot_rectangle2 ballot_rectangle2Copy ballot_Oval ballot_group ballot_trash ballot_deleteLine end_icon part_icon',
  birthdayRemind:
    'kvz_lanfenglog kvz_birthday_1 kvz_birthday_2 kvz_birthday_3 kvz_birthday_4 kvz_inductione_1 kvz_inductione_2 kvz_inductione_3 kvz_inductione_4 kvz_inductione_5 kvz_ruzhi_log kvz_shengr_log',
  bookMeeting:
    'ic_groupSelect ic_groupSelected ic_addSelect ic_addSelected ic_singleSelect ic_singleSelected bookRoom time RMR_displayAll RMR_predetermineDone RMR_selectPerson RMR_checkPerson RMR_alarm',
  busIdentifier: 'icon_sj icon_yj icon_dz icon_dh ic_first ic_second ic_third',
  common:
    'graySearch_icon default_user_photo icon_delete_photo icon_information_add icon_remove icon_plus_solid icon_unknown icon_newAddMorenew icon_newIcon icon_empty_data icon_search_clear ic_right_arrow broken_net poor_net error_page logo_small',
  'common-share':
    'icon_share_weChat icon_delvarine_circle icon_delvarine_contact icon_share_timeline_circle icon_share_session_contact icon_share_timeLine icon_share_webView icon_share_refresh icon_share_IM',
  commonProblem:
    'ic_commonProblem_info ic_commonProblem_VodOror ic_commonProblem_login ic_commonProblem_personInfo ic_commonProblem_techProcess ic_commonProblem_tel commonProblem_travel commonProblem_meeting commonProblem_infos commonProblem_userInfo commonProblem',
  commonWork: 'ic_commonWork_default',
  complainManager: 'addBtn_icon circleBtn_selected circleBtn_unselected contact_add',
  conference: 'icon_meetingDate icon_meetingPlace icon_banner icon_meeting_default ConferenceNav',
  contact:
    'Dcontact_add Dcontact_dele Dcontact_label Dcontact_waibu Dcontact_wodebumen Dcontact_jiagou Dcontact_addLabel Dcontact_deleteLabel Dcontact_screening Dcontact_noChoose Dcontact_jiahao Dcontact_noUser',
  covidManagement:
    'covidDel covidSort tabAdmin tabExport tabTemplate tabDataManagement tabNotify covidSelected covidUnSelected covidMultiSelected covidMultiUnSelected tabCovidQuestionnaire tabCovidReport tabLocalPolicy tabRiskLevel upload',
  crm: 'CRM_add CRM_SelectCompany CRM_SelectPeople CRM_SelectPosition CRM_SelectProject ic_searchGray ic_cmh_search locations mylocation ic_cmh_filtrate ic_input_arrow_right ic_map_selected',
  default:
    'iconDefaultForPortrait iconDefaultCarousel iconDefaultListImage iconDefaultPlaneGraph iconDefaultForAd',
  deliveryCheckBuild:
    'filterUncheck_icon filterChecked_icon hasDownLoad_icon reserved_icon download_icon select_icon',
  enterpriseCircle:
    'kvz_circle_zanai kvz_circle_zanai3 kvz_circle_zanai2 kvz_circle_pinlun kvz_circle_addbut kvz_circle_duntai kvz_circle_huati kvz_circle_wode kvz_circle_p_delete kvz_circle_p_image kvz_circle_open_image kvz_circle_p_huati kvz_circle_p_quanzi kvz_circle_p_biaoqing kvz_circle_p_biaoqing2 kvz_circle_p_addimage kvz_circle_rect kvz_circle_rect_selected kvz_circle_wd_pl kvz_circle_wd_dz kvz_circle_wd_fb kvz_circle_wd_ht kvz_circle_wd_qz kvz_circle_wd_xx kvz_circle_zhanwei kvz_circle_search kvz_circle_circlePhoto kvz_circle_zhuanfa kvz_circle_zhuanfa1 kvz_circle_pingOrzan kvz_circle_video kvz_circle_player kvz_ht_sy kvz_ht_sy1 kvz_ht_td kvz_ht_bj',
  entry: 'position_bg entry_happy entryYears entry closeX_icon share_remain_icon share_close_icon',
  faceEntry: 'FE_bgForButton FE_done FE_howToPlay FE_tips FE_getting',
  guide:
    'intro_slide intro_enterChannel intro_seniorWeek intro_dragSort intro_IKnow workPass_handScroll workPass_know workPass_lookAll workPass_lookMess workPass_swip workPass_menu workPass_AllApplication workPass_wait bookMeeting_meetingList bookMeeting_remindInfo kvzTiaoGuo',
  interactIcons:
    'icon_add_photo icon_workpass_more icon_workpass_drag state_finish state_delay_finish state_delay state_not_start state_working state_predict_delay PM_buttonSelected PM_buttonUnSelected',
  'land-partner': 'icon_delete_gray icon_add_photo2 icon_right_arrow',
  login:
    'loginSign loginHead loginPsw choosed choose showPwd hidePwd kvzLogin_bg kvzLogin_bg_h kvzLogin_logo kvzLogin_huxin kvzLogin_huxin_h tl_slider tl_slider1 tl_slider2 tl_slider3',
  logisticsRealEstate:
    'add_Customer ic_add ic_phone down_arrow up_arrow ic_del icon_businessCard checkBox unCheckBox calculation collectCustomers collectingDemand selectedIcon triangleDownIcon triangleUpIcon share resourceShow resourceHide workPlatform project_check project_Introduce project_custormer project_resource check_big_pic video_Image video_pic arrow_down_grey arrow_up_blue switch voice voice_pause voice_start rename heel heelGray project projectGray workBench workBenchGray position recoding_ic record_stop_ic complete_ic voice_wave_ic rename_ic isChecked_ic notChecked_ic ImageEngine_xia',
  logoIcons: 'icon_business icon_land icon_server icon_group icon_capital icon_build dateIcon',
  main: 'business business_selected home_none home_selected moreButtonClicked moreButton profile profile_selected message message_selected workhome workhome_selected codeImage ic_myCollection tjpd searchList searchItem ssq ssqNight more_icon ic_vodOror_scan ic_vodOror_scan2 ic_vodOror_voice ic_vodOror_voice2 ic_vodOror_panel workpass_background basement basementIcon ic_vodOror_message ic_vodOror_right ic_vodOror_search vodOror_stockAdd vodOror_stockFall ic_vodOror_integral ic_vodOror_integralDone vodOror_know vodOror_verbInfo vodOror_verbGreet vodOror_verbStock vodOror_verbWeather vodOror_stock vodOror_weather vodOror_weatherBtn vodOror_greet vodOror_remind kvzWork_px kvzWork_sc kvzWork_scadd kvzMainLog kvzMainLog1 kvzMainLog2 kvzYouXiangSelect kvzYouXiang toTopButton speed_icon load_icon kvzliucheng_ka kvzrcheng_ka kvzgongzuo_ka kvzrenwu_ka kvzmeet_ka kvzxiaoshou_ka kvzIntegral_ka kvzMemorandum_ka kvzData_ka kvzNews_ka kvzLearn_ka learn_recent learn_task learn_favorite tongji_ka kvzIntegralEntrance_ka kvzSwiper_l kvzSwiper_r kvzSlash_lan kvzSlash_bai kvzEwm kvzfuceng1 kvzfuceng2 kvzmeeting kvzaddress kvztexst kvzEmailtest kvzZiDingYi kvzYouXiangfu switchDepartment',
  marketingAlliance: 'moreForTitle date read favor praise write',
  marktingReport: 'champion_ic secondPlace_ic thirdPlace_ic change_icon',
  media:
    'media_noslect media_slect media_seach media_xiaosanjiao media_xiangshang media_saoyisao media_bianji',
  'meeting-room': 'icon_room icon_phone icon_projector icon_video icon_fruit icon_flower icon_down_fill',
  memorandum: 'being_sticky remove_sticky delete_invalid delete_valid delete_oval image_rect show_toolbar',
  message:
    'checked check z8 start_icon add reminder sysMessageRemind staticNumber meeting_remind triangle_top start0 start1 start3 start4 conference_remind conference_planManage kvzSet kvz_m_set kvz_m_citydata kvz_m_daiban kvz_m_daka kvz_m_genduo kvz_m_gzhb kvz_m_hwtx kvz_m_hytx kvz_m_jhtx kvz_m_rcgl kvz_m_sc kvz_m_tpwj kvz_m_jkbs kvz_m_xsrb kvz_m_xmrb kvz_m_xttx kvz_m_yx kvz_m_jt kvz_m_yjfk kvz_m_sjgl kvz_m_hd kvz_m_rwgl kvz_m_circle capital_msgicon capital_thread thinkTank party_msgicon kvz_m_mrmb ic_message_search ic_message_public ic_message_circle ic_message_chedule kvz_m_question ic_Triangle_night im_group im_file',
  moodCalendar:
    'moodCalendar_happy moodCalendar_calmness moodCalendar_comeOn moodCalendar_cry moodCalendar_eatMelon moodCalendar_facePalm moodCalendar_fight moodCalendar_perform moodCalendar_query moodCalendar_split moodCalendar_strive moodCalendar_tired',
  myInvoice: 'myInvoiceDelete',
  newConference:
    'mainStage NCF_hotel NCF_location NCF_seatNumber NCF_upToDate NCF_dineLocation NCF_clock NCF_arrow',
  newsCenter:
    'comment_dianzan comment_dianzan_false number_dianzan number_liulan comment_anonymity comment_anonymity_false comment_collect comment_collect_false informationSearch_delet ic_gray_upArrow info_Triangle_up info_Triangle_down information_word information_ppt information_pdf information_xls information_picture informationSearch_delet_all ic_job_searchItem information_Triangle',
  partner:
    'partnerIdDZ partnerIdGZ partnerCorner partnerjtxy partner01 partner02 partner03 partnerJh partnerFind partnerIndex partnerIndex01 partnerCustomer partnerCustomer01 partnerMessage partnerMessage01 partnerCommission partnerCommission01 partnercheckFalse partnercheckTrue partnerfd descending Ascending partnerSort downArrow activityRule deleteImage garbageImage rightkeyhead rightArrow parnterAdd agriculturalBank buildBank businessCirclesBank attractInvestmentBank trafficBank addImage isChecked0 isChecked1',
  payOrder: 'payOrder payOrder2',
  prevalidate:
    'validate_icon triangleDown_icon triangleDownSelect_icon ic_search_black ic_album ic_camera ic_switch_off ic_switch_on ic_take_photo triangle_left triangle_right checkBox_false checkBox_true ic_down_line icon_default',
  projetAcceptance:
    'bigDanger civilazationConstructor ic_flow ic_flow_redFlag ic_to_be_send keyProgress progressFeedback realMeasure checked_icon unChecked_icon ic_up_line ic_step_unreached ic_step_finished ic_delete_20 ic_empty ic_weekly_oval',
  sealApplication: 'icon_decrease icon_add add_round ic_arrow_del del_round_red del_round_one',
  setting:
    'ic_pre_rightHead ic_pre_noPortrait ic_pre_faceHide ic_pre_blur ic_pre_improperDress ic_pre_right ic_pre_error app_selecteds app_Noselecteds nameCard myCard advice rightB moneyCard faceID ic_right_line ic_email ic_call ic_chatMess showModal hiddeModal ic_email_feedback complete itemleftbutton zhankai shouqi jindu ic_version ic_set ic_useWeekly onlineService ic_btn_selected ic_btn_default calendar_icon',
  shceduleManage:
    'newCreate_icon divideArrow_icon map_icon time_icon close_icon confirm_icon radioSelected_icon radioUnSelected_icon create_schedule schedule_setting create_task share_schedule share_clicked share_unClicked share_more',
  shortcutEntrance:
    'new_mail new_schedule scanning shortcut_entry voice_manager work_report change_workbench',
  signIn:
    'icon_right_line ic_clock ic_location ic_punchCard ic_punchCardIn ic_punchCardOut ic_alert ic_redAlert sign_company sign_edit sign_expand sign_fold icon_left_line icon_today icon_btn_search icon_btn_default icon_menu ic_punchSuccess ic_punchBackGround ic_speedPunchAlert ic_sign_settingTip sign_settingTipNew',
  signReport:
    'ic_signReport_add ic_signReport_delete checkBox_major unCheckBox_major add_major reduce_major radioSelected_icon2 radioUnSelected_icon2',
  sport:
    'achievement_icon badage_icon thumbed_icon thumbnot_icon thumbwhite arrow_up_white arrow_down_white share_bg thumb_black mySport_icon bgBottom_icon decrator_ic bg_top_ic',
  supplyerInvest: 'add_photo_select show_trangle hide_trangle up_arrow_blue down_arrow_blue complete_green',
  tabAddressBook:
    'add_blue ic_group selected select icon_searchGray ic_travelSelected ic_travelSelect ic_changYunLianXiReng ic_changYunLianXiReng1 all_selected not_all_selected left_babel addressBook_arrowUp addressBook_arrowDown del_small_fox',
  task: 'task_shape task_compelet task_compelet_over task_rectangle',
  taskManage:
    'task_loseEfficacy task_unDoneStatu task_doneStatu modalbg_task unchecked_square checked_square',
  TodayGoal:
    'todayGoal todayGoalWhite today_yuanhuan today_xuanzhong today_baiying today_buojin today_huangjin today_qingtong today_zhaunshi today_add scatteredLight today_cancel today_like today_dislike today_leftPointer today_rightPointer',
  travelApplication:
    'rectangleCopy3 rectangleCopy2 Rule_arrow_right Rule_trip_showTag Rule_trip_hideTag Rule_selectCompany Rule_combinedShape Rule_ContactAddd Rule_ContactAdd Rule_travelSelected Rule_travelSelect Rule_travelPagework Rule_travelPageworked ic_travelOldPassport ic_travelNewPassport ic_travelHKPass ic_travelTaiwanPass ic_travelTaiwanesePass ic_travelAffirm',
  vacation: 'scrollTop_icon',
  workReport:
    'mask addButton move road add_button solid_add solid_add2 solid_today inputSign d_youjiantou d_screening_s d_screening',
} as const;
