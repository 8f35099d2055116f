import { useContext, useEffect, useState } from 'react';
import { IsPageOpen, PageUploads } from '@/shell/base/BasePage';
import { Uploads } from '@/shell/files/Uploads';

/**
 * The uploads of a widget, which must be an observer. Their ids are handed on for as long as its page is open. One whose
 * place is no longer shown is given up: once failed it could be neither sent again nor deleted, and would hold up a form.
 */
export function useUploads(places?: readonly string[]) {
  const isOpen = useContext(IsPageOpen);
  const [uploads] = useState(() => new Uploads(isOpen));
  const ofPage = useContext(PageUploads);
  useEffect(() => {
    ofPage.add(uploads);
    return () => void ofPage.delete(uploads);
  }, [ofPage, uploads]);
  useEffect(() => {
    const lost = places ? uploads.all.filter(({ key }) => !places.includes(key)) : [];
    for (const { key } of lost) uploads.discard(key);
  });
  return uploads;
}
