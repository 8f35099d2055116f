/** Whether the driver has read a document, and ticked it. Stored drafts of the loading form hold these digits. */
export const TickStatus = { untouched: '0', read: '1', ticked: '2' } as const;

export type TickStatus = (typeof TickStatus)[keyof typeof TickStatus];

/** The tick for a document. Its host keeps the status, since a sheet with the tick closes while the driver reads. */
export interface DocumentTickProps {
  status: TickStatus;
  onChange: (status: TickStatus) => void;
  /** For a tick in a sheet, which would lie above the document: `false` closes the sheet, and `true` opens it again. */
  callBack?: (isShown: boolean) => void;
}

export const toggled = (status: TickStatus) => (status === TickStatus.ticked ? TickStatus.read : TickStatus.ticked);

export const afterReading = (status: TickStatus) => (status === TickStatus.ticked ? status : TickStatus.read);
