/** The template's keys with the platform's values, in their form for display where it sends one. */
export function shownValues<Template extends object>(template: Template, record?: object | null): Template {
  if (!record) return template;
  const sent = record as Record<string, unknown>;
  const shown = Object.keys(template).map((key) => [key, sent[`${key}_Str`] || sent[`${key}Show`] || sent[key]]);
  return Object.fromEntries(shown) as Template;
}
