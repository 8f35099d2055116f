import provinces from './RegionCodeTable.json';

test('every region has six digits of its own, in its province and in ascending order', () => {
  const regions = provinces.flatMap((province) =>
    [province, ...province.childrens.flatMap((city) => [city, ...city.childrens.slice(0, -1)])].map(({ code }) => ({
      code,
      form: new RegExp(`^${province.code.slice(0, 2)}\\d{4}$`),
    })),
  );
  const codes = regions.map(({ code }) => code);
  expect(regions.filter(({ code, form }) => !form.test(code))).toEqual([]);
  expect(codes).toEqual([...new Set(codes)].sort());
});

test('every city ends with the "other district", which has no code but its city\'s', () => {
  const cities = provinces.flatMap(({ childrens }) => childrens);
  expect(cities.map(({ childrens }) => childrens.at(-1))).toEqual(cities.map(({ code }) => ({ name: '其它区', code })));
});
