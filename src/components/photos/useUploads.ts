import { useContext, useEffect, useState } from 'react';
import { PageFilesContext, PageOpenContext } from '@/shell/base/BasePage';
import { type Unfinished, Uploads } from '@/shell/files/Uploads';

interface UploadsOptions {
  /** The places that the widget shows. Without any, it takes the files that have no place of their own. */
  places?: readonly string[];
  /** Sends or reads what an earlier page of the same form has left behind. */
  goOnWith?: (file: Unfinished) => void;
}

/**
 * The uploads of a widget, which must be an observer. Their ids are handed on for as long as its page is open. One whose
 * place is no longer shown is given up: once failed it could be neither sent again nor deleted, and would hold up a form.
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
