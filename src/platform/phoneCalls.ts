export type CallState = 'Dialing' | 'Incoming' | 'Offhook' | 'Connected' | 'Disconnected';

export interface LoggedCall {
  number: string;
  /** When the call began, in ms since the epoch. */
  date: number;
  /** How long the call took, in seconds. */
  duration: number;
}

/** What can be learnt of the calls that the driver makes. */
export interface PhoneCalls {
  /** Says whether calls may be watched. */
  askPermission(): Promise<boolean>;
  /** Calls the listener until the returned function is called. */
  watch(listener: (state: CallState) => void): () => void;
  /** The newest entry of the call log. Only Android has one; elsewhere the states must tell. */
  lastCall?(): Promise<LoggedCall | undefined>;
}

export declare const phoneCalls: PhoneCalls;
