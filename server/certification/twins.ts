import dayjs from 'dayjs';

/** A record as the platform sends it: each date has a time of day, and a twin field with the text that is shown. */
export function withTwins<Fields extends object>(fields: Fields): Fields {
  const twins = Object.entries(fields).flatMap(([name, value]) => {
    if (!/^\d{4}-\d\d?-\d\d?$/.test(String(value))) return [];
    const day = dayjs(value).format('YYYY-MM-DD');
    return [
      [name, `${day} 00:00:00`],
      [`${name}_Str`, day],
    ];
  });
  return { ...fields, ...Object.fromEntries(twins) };
}
