/** What the pipeline reads of an answer. */
export type Answer = Pick<Response, 'status' | 'text'>;

/** Hears how much of a file has left the device, from 0 to 1. */
export type ProgressListener = (share: number) => void;

/** Like `fetch`, which cannot tell how much it has sent. */
export const sendWithProgress = (
  url: string,
  { method = 'POST', headers, body }: RequestInit,
  onProgress: ProgressListener,
) =>
  new Promise<Answer>((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open(method, url);
    for (const [name, value] of Object.entries(headers ?? {})) request.setRequestHeader(name, value);
    request.upload.onprogress = ({ loaded, total }) => total > 0 && onProgress(loaded / total);
    request.onload = () => resolve({ status: request.status, text: async () => request.responseText });
    request.onerror = () => reject(new TypeError('Network request failed'));
    request.send(body as FormData);
  });
