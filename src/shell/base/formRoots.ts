/** The stores that a form configuration may name at the start of a path. */
export const formRootNames = ['PickerDataStore', 'LocationInit', 'AuthFieldSettingStore'] as const;

export type FormRoots = Partial<Record<(typeof formRootNames)[number], object>>;

const roots: FormRoots = {};

export const formRoots: Readonly<FormRoots> = roots;

export function registerFormRoot(name: keyof FormRoots, root: object) {
  roots[name] = root;
}
