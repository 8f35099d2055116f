import { serviceConfig } from './serviceConfig';

/** Link of a picture that anybody may see. */
export const noTokenFile = (id: string) =>
  `${serviceConfig.serviceURL}/api/services/Auth/File/StaticGetFile?Mode=view&PicViewType=view&IsStatic=true&Id=${encodeURIComponent(id)}`;
