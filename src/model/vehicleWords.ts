/** Colours of number plates as the platform's records name them, in every language. */
export const PlateColor = { Blue: '蓝色', Green: '绿色', Yellow: '黄色' } as const;
