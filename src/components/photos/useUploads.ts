import { useContext, useEffect, useState } from 'react';
import { PageFilesContext, PageOpenContext } from '@/shell/base/BasePage';
import { type Unfinished, Uploads } from '@/shell/files/Uploads';

interface UploadsOptions {
  /** The places that the widget shows. Without any, it takes the files that have no place of their own. */
  places?: readonly string[];
  /** Goes on with a file whose upload or recognition an earlier page of the same form has left unfinished. */
  goOnWith?: (file: Unfinished) => void;
}

/**
 * The uploads of a widget, which must be an observer. Their ids are reported only while its page is open. An upload is
 * discarded when its place is no longer shown: if it failed, the driver could neither retry nor delete it, and the form
 * could not be sent.
 */
export function useUploads({ places, goOnWith }: UploadsOptions = {}) {
  const isOpen = useContext(PageOpenContext);
  const [uploads] = useState(() => new Uploads(isOpen));
  const { widgets, inherited } = useContext(PageFilesContext);
  useEffect(() => {
    widgets.add(uploads);
    return () => void widgets.delete(uploads);
  }, [widgets, uploads]);
  useEffect(() => {
    const isOwn = ({ key }: Unfinished) => (places ? places.some((place) => place === key) : typeof key === 'number');
    for (const { key } of uploads.all.filter((upload) => !isOwn(upload))) uploads.discard(key);
    for (const file of [...inherited].filter(isOwn)) {
      inherited.delete(file);
      goOnWith?.(file);
    }
  });
  return uploads;
}
