/** Words of the platform's records for which there is no code. They are the same in every language. */

/** The grab state of goods that the driver has not asked for. */
export const NO_GRAB_STATE = '未指定';

export const FAILED_STATES: readonly (string | undefined)[] = ['异常', '已拒绝', '被退回', '预约失败', '竞价失败'];

/** The type of a bank card that has none. */
export const NO_CARD_TYPE = '无';

/** The title of the message that sends a driver back to his certification. */
export const PAPERS_SENT_BACK = '司机证件照过期自动打回';
