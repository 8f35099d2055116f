import { useContext, useEffect, useState } from 'react';
import { IsPageOpen, PageUploads } from '@/shell/base/BasePage';
import { Uploads } from '@/shell/files/Uploads';

/** The uploads of a widget, which must be an observer. Their ids are handed on for as long as its page is open. */
export function useUploads() {
  const isOpen = useContext(IsPageOpen);
  const [uploads] = useState(() => new Uploads(isOpen));
  const ofPage = useContext(PageUploads);
  useEffect(() => {
    ofPage.add(uploads);
    return () => void ofPage.delete(uploads);
  }, [ofPage, uploads]);
  return uploads;
}
