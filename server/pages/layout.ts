import { html, raw } from 'hono/html';

const STYLE = `body { margin: 16px; font: 15px/1.7 sans-serif; color: #333; overflow-wrap: break-word }
h1 { font-size: 19px; text-align: center }
button, a { display: block; box-sizing: border-box; width: 100%; min-height: 44px; margin-top: 12px; padding: 8px;
  border: 1px solid #ffa632; border-radius: 22px; background: #fff4e2; color: #7a4a00; font: inherit; text-align: center;
  text-decoration: none }
canvas { display: block; border: 1px dashed #999; touch-action: none }`;

/** In development these pages have another origin than the client, which cannot read their address: so they send it. */
const SCRIPT = `const send = (message) => parent.postMessage(message, '*');
addEventListener('load', () => send({ address: location.href }));`;

export const layout = (title: string, content: unknown) => html`<!doctype html>
<html lang="zh-CN">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width, initial-scale=1" />
  <title>${title}</title>
  <style>${raw(STYLE)}</style>
  <script>${raw(SCRIPT)}</script>
  <h1>${title}</h1>
  ${content}
</html>`;

/** Sends the client a page message, or, given a record, calls its bridge. */
export const sendButton = (label: string, message: string | object) =>
  html`<button value="${typeof message === 'string' ? message : JSON.stringify(message)}" onclick="send(value)">${label}</button>`;
