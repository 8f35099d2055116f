/** Where the driver is. Coordinates are both there or both absent; a text that is not known is empty. */
export interface Place {
  /** In BD-09 on the vendors' map channels. */
  longitude?: number;
  latitude?: number;
  country: string;
  province: string;
  city: string;
  district: string;
  street: string;
  address: string;
  /** Six-digit division code of the district. */
  adcode: string;
}

/** The result when no position was found. */
export const unknownPlace: Place = {
  country: '',
  province: '',
  city: '',
  district: '',
  street: '',
  address: '',
  adcode: '',
};

/** The address as records carry it. */
export const addressOf = ({ province, city, district, street }: Place) => province + city + district + street;
