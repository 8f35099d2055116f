import { Linking } from 'react-native';
import { nativeShell, type ShellEvents } from './nativeShell';
import { parseLink } from './parseLink';

export function watchLinks(listener: (link: ShellEvents['scanEvent']) => void) {
  const open = (url: string | null) => {
    const link = url && parseLink(url);
    if (link) listener(link);
  };
  void Linking.getInitialURL().then(open, () => {});
  const links = Linking.addEventListener('url', ({ url }) => open(url));
  const endScans = nativeShell.addListener('scanEvent', listener);
  return () => {
    links.remove();
    endScans();
  };
}
