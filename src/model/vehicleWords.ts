/** Colours of number plates as the platform's records name them, in every language. */
export const PlateColor = { Blue: '蓝色', Yellow: '黄色' } as const;

/** Part of the name of every type of trailer. */
export const TRAILER = '挂车';

export const isTractorUnit = (carType: string | null | undefined) => Boolean(carType?.includes('牵引车'));

export const FARM_TRACTOR_TYPES: readonly string[] = ['大型轮式拖拉机', '小型轮式拖拉机', '手扶拖拉机'];

/** Part of the name of every energy type whose plates have eight characters. */
export const NEW_ENERGY = '新能源';

/** The last character of a trailer's plate. */
export const TRAILER_MARK = '挂';
