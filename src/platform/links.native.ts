import { Linking } from 'react-native';
import { parseLink } from './parseLink';
import { type ShellEvents, shell } from './shell';

export function watchLinks(listener: (link: ShellEvents['scanEvent']) => void) {
  const open = (url: string | null) => {
    const link = url && parseLink(url);
    if (link) listener(link);
  };
  void Linking.getInitialURL().then(open, () => {});
  const links = Linking.addEventListener('url', ({ url }) => open(url));
  const endScans = shell.addListener('scanEvent', listener);
  return () => {
    links.remove();
    endScans();
  };
}
