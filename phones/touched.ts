import { NativeModules } from 'react-native';

/** What the client has called or read on the phone's native side, as "library.name". */
export const touched = new Set<string>();

/** Notes from now on each call of the library's functions, and each reading of its constants. */
export function watched<Library extends object>(name: string, library: Library) {
  for (const [member, value] of Object.entries(library)) {
    const note = () => void touched.add(`${name}.${member}`);
    if (typeof value === 'function') {
      const apply = (call: typeof value, self: unknown, values: unknown[]) => {
        note();
        return Reflect.apply(call, self, values);
      };
      Object.assign(library, { [member]: new Proxy(value, { apply }) });
    } else if (typeof value !== 'object') {
      const get = () => {
        note();
        return value;
      };
      Object.defineProperty(library, member, { get, enumerable: true, configurable: true });
    }
  }
  return library;
}

for (const [name, module] of Object.entries(NativeModules)) if (module) watched(name, module);

const core = jest.requireMock('expo-modules-core');
for (const name of ['requireNativeModule', 'requireOptionalNativeModule'] as const) {
  const find = core[name];
  core[name] = (library: string) => {
    const module = find(library);
    return module && watched(library, module);
  };
}
