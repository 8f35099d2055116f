/** Links to stored files. Most hold the token of the moment: build them when they are needed, and never log them. */
import { ApiTokenService } from 'orvik-app-basic-module';
import type { ImageFileType } from '@/model/files';
import { UrlConfig } from './serviceConfig';

const modes = ['view', 'source', 'min', 'icon'];

const encode = encodeURIComponent;
const token = () => encode(ApiTokenService.getToken());
const link = (action: string, query: string) => `${UrlConfig.APP_API}/api/services/Auth/File/${action}?${query}`;

/** A file of the web or of the device; an iPhone also names the latter by a bare path. */
const isAddress = (id: string) => /^(https?:|file:|content:|blob:|\/.*Application)/.test(id);

/** What is an address already stays as it is. The modes are "view", "source", "min" and "icon". */
export function getNormalImageUrl(id: string | null | undefined, mode = 'view') {
  if (!id) return '';
  if (isAddress(id)) return id;
  return link('GetFile', `token=${token()}&Mode=${modes.includes(mode) ? mode : 'view'}&Id=${encode(id)}`);
}

export const getImageViewUrl = (id: string | null | undefined) => getNormalImageUrl(id, 'view');

/** Several files travel as one text, their ids joined by commas. */
export const idsIn = (attachs: string | null | undefined) => (attachs ?? '').split(',').filter(Boolean);

export const getBankIconUrl = (bankCode: string) =>
  link('GetBankIconFile', `bankCode=${encode(bankCode)}&token=${token()}`);

export const getVideoUrl = (id: string) => link('GetVideoFile', `token=${token()}&Mode=view&Id=${encode(id)}`);

/** Link of a picture that anybody may see. */
export const noTokenFile = (id: string) =>
  link('StaticGetFile', `Mode=view&PicViewType=view&IsStatic=true&Id=${encode(id)}`);

const linkBuilders: Record<ImageFileType, (id: string, mode?: string) => string> = {
  Normal: getNormalImageUrl,
  Bank: getBankIconUrl,
  Video: getVideoUrl,
  NoToken: noTokenFile,
};

export function getImageUrl(fileType: ImageFileType, id: string | null | undefined, mode?: string) {
  return id ? (linkBuilders[fileType] ?? getNormalImageUrl)(id, mode) : '';
}

/** The id in a file's link, whichever token that holds; the empty text for any other address. */
export function fileIdOf(address: string) {
  const id = /\/Auth\/File\/\w+\?(?:.*&)?Id=([^&#]*)/.exec(address)?.[1];
  return decodeURIComponent(id ?? '');
}
