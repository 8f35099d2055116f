import type { View } from 'react-native';

/**
 * Puts a picture of a view into the album; a browser downloads it under this name. Fails when that is not allowed or
 * does not work. The view must not be `collapsable`. Gives the address of the snapshot, which is gone by then unless
 * it `isKept`.
 */
export declare function saveToAlbum(view: View, name: string, options?: { isKept?: boolean }): Promise<string>;

/**
 * Whether a picture that was saved is in the album. A browser never tells: an iPhone's puts it among the files, and
 * WeChat's own, without a word, nowhere.
 */
export declare const isSurelySaved: boolean;

/** A kept snapshot lies in a cache that the system empties; in a browser it goes with the page. */
export declare function snapshotExists(uri: string): boolean;

/** Offers a kept snapshot to other apps. Fails where there is no share sheet, and may when the driver closes it. */
export declare function shareSnapshot(uri: string): Promise<void>;
