/** Words by which the platform's records tell what they have no code for, the same in every language. */

/** The grab state of goods that the driver has not asked for. */
export const NO_GRAB_STATE = '未指定';

export const FAILED_STATES: readonly (string | undefined)[] = ['异常', '已拒绝', '被退回', '预约失败', '竞价失败'];

/** The type of a bank card that has none. */
export const NO_CARD_TYPE = '无';
