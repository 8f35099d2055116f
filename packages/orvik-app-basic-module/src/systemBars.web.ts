export const systemBars = { upper: 0, lower: 0 };
