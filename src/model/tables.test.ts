import * as AppEnums from './AppEnums';
import * as AuthEnums from './AuthEnums';
import * as BillEnums from './BillEnums';
import { StorageKeys } from './StorageKeys';

const membersOf = (enumerations: Record<string, Record<string, string>>) =>
  Object.entries(enumerations).flatMap(([enumeration, members]) =>
    Object.entries(members).map(([name, value]) => ({ enumeration, name, value })),
  );

test("a member of the platform's enumerations travels as its name with a small first letter", () => {
  const odd = [...membersOf(BillEnums), ...membersOf(AuthEnums)].filter(
    ({ name, value }) => value !== name.charAt(0).toLowerCase() + name.slice(1),
  );
  expect(odd).toEqual([{ enumeration: 'EWalletChannel', name: 'Orvik', value: 'Orvik' }]);
});

test("a member of the client's own enumerations is its name", () => {
  expect(membersOf(AppEnums).filter(({ name, value }) => value !== name)).toEqual([]);
});

test('no two records are stored under one key', () => {
  expect(new Set(Object.values(StorageKeys)).size).toBe(Object.keys(StorageKeys).length);
});
