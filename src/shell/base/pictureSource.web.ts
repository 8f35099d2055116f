export const pictureSource = (path: string) => ({ uri: `/images/${path}` });
