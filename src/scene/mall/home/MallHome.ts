import { action, observableRef } from 'mobx';
import type { ActivityItem, Id, LearnRecord } from '@/model/api';
import { AuthApi, BillReview } from '@/net/services';
import { enabledActivities } from '@/scene/mall/activities/activities';
import { goodsOnSale } from '@/scene/mall/goods/goodsOnSale';
import { openCourse } from '@/scene/mall/learning/openCourse';
import { PointsStore } from '@/scene/mall/points/PointsStore';
import { RecordLoader } from '@/shell/base/background';
import { MessageStore } from '@/stores/message/MessageStore';

export const NEWS_LINES = 2;

/** What the mall's first page shows. Its cards are loaded with the first page of goods, and not with any further one. */
export class MallHome {
  @observableRef accessor activities: readonly ActivityItem[] = [];
  @observableRef accessor courses: readonly LearnRecord[] = [];

  readonly goods = goodsOnSale(() => this.loadCards());

  private readonly messagesLoader = new RecordLoader(
    () => BillReview.getMessageService().getMessages({ sendMethod: 'app', skipCount: 0, maxResultCount: NEWS_LINES }),
    (answer) => MessageStore.setLatestMessages(answer?.items ?? []),
  );

  private readonly activitiesLoader = new RecordLoader(enabledActivities, (activities) => this.set({ activities }));

  private readonly coursesLoader = new RecordLoader(
    () => AuthApi.getLearnCenterService().getLearnRecordByDriver(),
    (courses) => this.set({ courses: Array.isArray(courses) ? courses : [] }),
  );

  readonly open = (course: LearnRecord) =>
    void openCourse(course, {
      onLeave: (duration) => this.keepPosition(course.id, duration),
      callBack: () => void this.coursesLoader.load(),
    });

  /** On a slow line the driver may open the course again before the platform has heard where he left it. */
  private keepPosition(id: Id, duration: number) {
    this.set({ courses: this.courses.map((course) => (course.id === id ? { ...course, duration } : course)) });
  }

  private loadCards() {
    PointsStore.load();
    void this.messagesLoader.load();
    void this.activitiesLoader.load();
    void this.coursesLoader.load();
  }

  @action private set(cards: Partial<Pick<MallHome, 'activities' | 'courses'>>) {
    Object.assign(this, cards);
  }
}
