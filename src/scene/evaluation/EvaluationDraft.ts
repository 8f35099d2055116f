import { action, computed, observableRef } from 'mobx';
import type { AddEvaluateInfoInput } from '@/model/api';
import { BillReview } from '@/net/services';
import { NeededRecord } from '@/shell/base/NeededRecord';

/** The stars that each criterion starts with. With fewer for all criteria, the evaluation is a complaint. */
const NEUTRAL = 3;

/** The driver's evaluation of a shipper while he writes it. */
export class EvaluationDraft {
  @observableRef accessor starList: readonly { evaluateConfigId: number; title?: string; star: number }[] = [];
  private opinion = '';

  readonly criteria = new NeededRecord(() => BillReview.getEvaluateService().evaluateConfigOuput('driverToShipper'), {
    apply: (items) => {
      this.starList = (items ?? []).map(({ evaluateConfig }) => ({
        evaluateConfigId: evaluateConfig?.id ?? 0,
        title: evaluateConfig?.name,
        star: NEUTRAL,
      }));
    },
  });

  constructor(private readonly consignmentId: string) {}

  @computed get isComplaint() {
    return this.starList.length > 0 && this.starList.every(({ star }) => star < NEUTRAL);
  }

  get body(): AddEvaluateInfoInput {
    return {
      consignmentId: this.consignmentId,
      evaluateDirection: 'driverToShipper',
      evaluateStatus: this.isComplaint ? 'complaint' : 'evaluate',
      otherOpinions: this.opinion,
      scores: this.starList.map(({ evaluateConfigId, star }) => ({ evaluateConfigId, score: star })),
    };
  }

  @action setStar(position: number, star: number) {
    this.starList = this.starList.map((row, index) => (index === position ? { ...row, star } : row));
  }

  readonly setOpinion = (text: string) => {
    this.opinion = text;
  };
}
