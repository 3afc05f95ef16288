import { FormPage, halfHours, rowsOf } from '@app/components/form';
import { Images } from '@app/components/images';
import { actionSheet } from '@app/components/kit/actionSheet';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import { eventBus } from '@app/services/events';
import { ask } from '@app/services/request/ask';
import { Delivery, type MayBeIt } from '@app/services/request/delivery';
import type { ReactNode } from 'react';
import {
  type ActivityDetail,
  type ActivitySummary,
  coverOf,
  noDescription,
  type ScopeEntry,
  type SentActivity,
} from '../activities';
import {
  type ActivityForm,
  formOf,
  isMadeOf,
  newActivity,
  noPlace,
  ONLINE,
  problemIn,
  sentOf,
} from './activityForm';
import { pickPicture, storePicture } from './pictures';

interface ReleaseParams {
  /** Of the activity to change; absent for a new one. */
  code?: string;
  /** A new one was published. */
  refreshAllList?: () => void;
}

const { text, date, opened } = rowsOf<ActivityForm>();

/** An activity to publish or to change. */
export class ReleaseActivities extends FormPage<'activityNew', ReleaseParams, ActivityForm> {
  state = this.begin(newActivity);
  protected kept = { as: 'activityForm', of: this.props.code };
  protected leaving = { asks: '确认放弃已填写的内容?' };
  protected sending = { text: '发布', isInBar: true };
  protected failText = '请求失败';
  protected look = { labelWidth: 96 };

  /** The list of one's own tells only when each was made, and its title. */
  private codeOfSent = async (sent: SentActivity, mayBeIt: MayBeIt) => {
    const list = { url: this.apis.urlForMyActivityList, body: { pageSize: 10, pageIndex: 1 } };
    const newest = await ask<{ pageData?: ActivitySummary[] }>(list);
    for (const { code, title, createTimeStr: createTime } of newest?.pageData ?? []) {
      if (title?.trim() !== sent.Title.trim() || !mayBeIt({ createTime })) continue;
      const activity = await ask<ActivityDetail>({ url: this.apis.urlForActiveInfo + code });
      if (activity && isMadeOf(sent, activity)) return code;
    }
  };

  protected delivery = new Delivery(this.props.code ? undefined : this.codeOfSent);

  protected record = this.props.code
    ? this.loaded<ActivityDetail>({
        url: () => this.apis.urlForActiveInfo + this.props.code,
        arrived: (activity) => this.fill(formOf(activity)),
      })
    : undefined;

  componentDidMount() {
    this.record?.load();
  }

  protected rows = () => [
    text('title', '活动主题', {
      keepsBlanks: true,
      note: '点右侧图标选择活动封面（必选）',
      pick: { icon: Images.addActivityPic.source, name: '选择封面', open: this.chooseCover },
    }),
    date('startTime', '活动开始时间', halfHours),
    date('endTime', '活动结束时间', halfHours),
    opened('place', '活动地点', {
      placeholder: noPlace,
      isShown: ({ isOffline }) => !isOffline,
      shown: (place) => (place === noPlace ? '' : place),
      open: this.choosePlace,
    }),
    text('place', '活动地点', { placeholder: '活动地点', isShown: ({ isOffline }) => isOffline }),
    opened('description', '活动详情描述', {
      placeholder: noDescription,
      shown: (description) => (description === noDescription ? '' : '修改活动详情描述'),
      open: (getActivityDetail, { description }) =>
        this.router.jumpToPage('richTextDemo', { title: '活动详情描述', description, getActivityDetail }),
    }),
    opened('activityType', '活动类型', { open: this.chooseCategories }),
    opened('enrollSet', '报名设置', { placeholder: '', open: this.openSettings }),
  ];

  private chooseCover = async () => {
    const picture = await pickPicture();
    if (picture && !this.life.isOver) this.enter({ picture });
  };

  private choosePlace = () =>
    actionSheet(
      { title: '活动地点', options: ['取消', ONLINE, '线下活动'], cancelButtonIndex: 0 },
      (index) => {
        if (index === 1) this.enter({ place: ONLINE });
        if (index !== 2) return;
        this.enter({ isOffline: true, place: '' });
        const writing = afterInteractions(() => document.querySelector<HTMLElement>('#place input')?.focus());
        this.life.endsWith(writing.cancel);
      },
    );

  private chooseCategories = () =>
    this.router.jumpToPage('activeGroup', {
      title: '活动',
      setActivityType: (categoryCodeList: string[], activityType: string) =>
        this.enter({ categoryCodeList, activityType }),
    });

  private openSettings = () => {
    const { contact: tel, hasEndTime, applyEndTime, applySetList, isApplyAll, enrollSet } = this.values;
    this.router.jumpToPage('applicationSettings', {
      title: '报名设置',
      tel,
      hasEndTime,
      applyEndTime,
      applySetList,
      isApplyAll,
      enrollSet,
      applySetting: this.applySetting,
    });
  };

  private applySetting = (
    contact: string,
    applySetList: readonly ScopeEntry[],
    applyEndTime: string,
    isApplyAll: boolean,
    hasEndTime: boolean,
    enrollSet: string,
  ) => this.enter({ contact, applySetList, applyEndTime, isApplyAll, hasEndTime, enrollSet });

  protected problemIn = (activity: ActivityForm) => problemIn(activity);

  protected async send(activity: ActivityForm) {
    const { code, refreshAllList } = this.props;
    const cover = activity.picture ? await storePicture(activity.picture) : activity.cover;
    const bodyFor = (own?: string) => sentOf(activity, cover, own);
    const url = this.apis.urlForReleaseActivity;
    await this.delivery.send((made) => ({
      url,
      by: 'post',
      body: bodyFor(code ?? made),
      mayLackState: true,
    }));
    if (code) eventBus.emit('refreshHomeListData', bodyFor(code));
    else refreshAllList?.();
  }

  protected around(rows: ReactNode) {
    const { picture, cover } = this.values;
    const source = picture ? { uri: `file://${picture}` } : coverOf(cover);
    return (
      <>
        {source && <Image source={source} resizeMode="cover" style={{ width: '100%', height: 210 }} />}
        {rows}
      </>
    );
  }
}
