/** Where the driver stands with a document. The digits are those of the stored loading form. */
export const TickStatus = { untouched: '0', read: '1', ticked: '2' } as const;

export type TickStatus = (typeof TickStatus)[keyof typeof TickStatus];

/** A tick for a document. Its host keeps the status, so that it outlasts a sheet that makes way for the document. */
export interface DocumentTickProps {
  status: TickStatus;
  onChange: (status: TickStatus) => void;
  /** A sheet lies above every scene: it is asked to go (false) for the document, and to come back (true). */
  callBack?: (isShown: boolean) => void;
}

export const toggled = (status: TickStatus) => (status === TickStatus.ticked ? TickStatus.read : TickStatus.ticked);

export const afterReading = (status: TickStatus) => (status === TickStatus.ticked ? status : TickStatus.read);
