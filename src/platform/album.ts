import type { View } from 'react-native';

/**
 * Puts a picture of a view into the album; a browser downloads it under this name. Fails when that is not allowed or
 * does not work. The view must not be `collapsable`.
 */
export declare function saveToAlbum(view: View, name: string): Promise<void>;
