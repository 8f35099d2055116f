export interface TaxRegistration {
  /** The driver's ID number. */
  driverIdentity: string;
  enterpriseCode: string;
  appIdentity: string;
  appKey: string;
  openApiUrl: string;
}

export interface TaxPlace {
  latitude: number;
  longitude: number;
  /** The address. */
  location: string;
}

export interface TaxNodeRecord extends TaxPlace {
  shipmentCode: string;
}

export interface TaxSignRecord extends TaxNodeRecord {
  goodsName: string;
  itemNo: number;
  quantity: number;
  receivedQuantity: number;
  damageQuantity: number;
  lostQuantity: number;
  unit: string;
}

type Upload = (photo: TaxNodeRecord & { path: string; fileName: string }) => Promise<unknown>;
type Deletion = (photo: { shipmentCode: string; imageName: string }) => Promise<unknown>;

/** Each completes, or fails with an error that has a `message`. */
export interface TaxOperations {
  requestPermissions(): Promise<unknown>;
  register(registration: TaxRegistration): Promise<unknown>;
  getShipmentStatus(query: { shipmentCode: string }): Promise<{ status?: number } | undefined>;
  pickup(record: TaxNodeRecord): Promise<unknown>;
  unload(record: TaxNodeRecord): Promise<unknown>;
  sign(record: TaxSignRecord): Promise<unknown>;
  pod(record: TaxNodeRecord): Promise<unknown>;
  uploadPickupImage: Upload;
  uploadUnloadImage: Upload;
  uploadPODImage: Upload;
  deletePickupImage: Deletion;
  deleteUnloadImage: Deletion;
  deletePODImage: Deletion;
  /** JSON text with the list `driverInvoices`. */
  getInvoices(page: { pageSize: number; currentPage: number }): Promise<string | undefined>;
  confirmInvoice(invoice: { driverInvoiceCode: string }): Promise<unknown>;
}

export type TaxOperation = keyof TaxOperations;

/** The kit of the tax platform through which some shippers settle. */
export interface TaxKit {
  /** The tax platform that this build serves, if any. */
  readonly channel: string;
  /** The kits are made for Android alone. */
  readonly runsHere: boolean;
  call<Name extends TaxOperation>(
    name: Name,
    ...record: Parameters<TaxOperations[Name]>
  ): Promise<Awaited<ReturnType<TaxOperations[Name]>>>;
}

export declare const taxKit: TaxKit;
