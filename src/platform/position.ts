/** Where the phone is, as a source of positions tells it. Each leaves out what it does not know. */
export interface Fix {
  longitude?: number | string;
  latitude?: number | string;
  country?: string | null;
  province?: string | null;
  city?: string | null;
  district?: string | null;
  street?: string | null;
  address?: string | null;
  /** Six-digit division code of the district. */
  adcode?: string | null;
}

export interface Wish {
  /** Otherwise the last position that the phone knows will do. */
  isFresh: boolean;
  /** How old that one may be, in ms; a minute unless said otherwise. */
  maxAge?: number;
  /** The step that asks; a vendor's module may log it. */
  tag: string;
}

/** What an attempt fails with when trying again cannot help: the driver does not allow positioning. */
export type Refused = 'refused';

/** An attempt fails when it brings nothing. A vendor's source is there only where a build links its module. */
export interface Locators {
  /** In WGS-84, with the address where the phone can name one. */
  device(wish: Wish): Promise<Fix>;
  /** In BD-09. */
  baidu?(wish: Wish): Promise<Fix>;
  /** In GCJ-02. */
  gaode?(wish: Wish): Promise<Fix>;
  /**
   * What the phone asks the driver at this moment: whether he allows his position. Android would queue each further
   * question, and two refusals are for good.
   */
  question?: Promise<boolean>;
  /** The driver allows only a rough position, which may be kilometres off, although he was asked for the precise one. */
  isRough?: boolean;
}

export declare const locators: Locators;
