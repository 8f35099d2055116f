/** Leaves the first and the last four characters. */
export const maskedIdNo = (idNo: string) =>
  idNo.replace(/^(.{4})(.+)(.{4})$/, (_, start, middle, end) => start + '*'.repeat(middle.length) + end);
