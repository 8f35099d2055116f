import type { Frame, Measure } from '@/platform/measure';

/** What the guide points at: the frame of the measured element, or zeros. */
export interface GuideTarget extends Frame {
  guideType: GuideType;
  /** Tells where the element stands by now. */
  measure?: Measure;
}

export const GuideType = {
  Login: 'Login',
  Register: 'Register',
  DriverItem: 'DriverItem',
  DriverAuth: 'DriverAuth',
  CarItem: 'CarItem',
  CarAuth: 'CarAuth',
  ReceivingOrder: 'ReceivingOrder',
  None: 'None',
} as const;

export type GuideType = (typeof GuideType)[keyof typeof GuideType];

/** The events of the client and what they carry. An event that nobody listens to is lost. */
export interface AppEvents {
  /** The driver has come back from another app, however soon. */
  return: undefined;
  /** The driver was away for longer, or the hub was not connected for a while: what is shown may be out of date. */
  foreground: undefined;
  /** Position of a tab; without one the task tab. */
  checkTab: number | undefined;
  /** The driver has turned to another tab of the home, whose lists may be out of date. */
  homeTabPress: undefined;
  guide: GuideTarget;
  /** A waybill has changed, or may have: lists and details load it anew. */
  PerformTasks: 'sign' | undefined;
  login: undefined;
  checkCarTab: undefined;
  /** The driver has changed something in a fleet: who belongs to it, or a member's record. */
  fleetChanged: undefined;
  /** Somebody else has changed something in a fleet. */
  fleetNews: undefined;
  /** A business message, or an answer to a feedback: the platform does not say which. */
  newMessage: undefined;
  newAnnouncement: undefined;
  bankList: undefined;
  /** A bill has been paid, or a withdrawal booked, settled or sent back; or that may be so. */
  moneyMoved: undefined;
  /** The goods on offer have changed, mostly because the driver has grabbed some. */
  refreshDriver: undefined;
  ReceiptPageTab: 0 | 1 | 2;
  RefreshHaveFinishedPage: undefined;
  /** Key of the inner tab. */
  TaskPageTab: string;
  loadingReturnEvent: undefined;
  wxLoginEvent: { wxCode: string };
  /** A fleet's vehicles have changed. */
  refreshLiseter: undefined;
  locationEvent: unknown;
  /** Text of a node button. */
  autoNode: string;
  /** A driver who was about to pay has met another price than the pages before had shown. */
  priceChanged: undefined;
  /** How a payment at the pump stands. After "accepted" one of the others follows. */
  oilPayment: { state: 'accepted' | 'refused' | 'unknown' } | { state: 'paid'; orderId: string };
}

export type AppEventName = keyof AppEvents;

type Listener = (payload: never) => void;

const listeners = new Map<AppEventName, Set<Listener>>();

/** Tells screens and stores of each other's changes without knowing them. */
export const AppEventEmitter = {
  emit<Name extends AppEventName>(
    name: Name,
    ...[payload]: undefined extends AppEvents[Name] ? [payload?: AppEvents[Name]] : [payload: AppEvents[Name]]
  ) {
    for (const listener of [...(listeners.get(name) ?? [])]) listener(payload as never);
  },

  /** Calls the listener for each such event until the subscription is removed. */
  addListener<Name extends AppEventName>(name: Name, listener: (payload: AppEvents[Name]) => void) {
    const registered = listeners.get(name) ?? new Set();
    listeners.set(name, registered.add(listener));
    return { remove: () => void registered.delete(listener) };
  },
};
