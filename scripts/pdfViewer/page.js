// Says "ready", is sent a document as Base64, and answers "shown" or "failed".
const { pdfjsLib, characterMaps, tell } = globalThis;

/** Pixels across a page: enough to read small print when it is enlarged, few enough for a cheap phone. */
const PAGE_WIDTH = 1400;

const bytesOf = (base64) => Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));

class BuiltInCharacterMaps {
  async fetch({ name }) {
    return { cMapData: bytesOf(characterMaps[`${name}.bcmap`]), isCompressed: true };
  }
}

/** A page holds its pixels only while it is near the screen. */
function addPage(page) {
  const viewport = page.getViewport({ scale: PAGE_WIDTH / page.getViewport({ scale: 1 }).width });
  // A canvas without any pixels would have no height either.
  const fewPixels = { width: PAGE_WIDTH / 10, height: viewport.height / 10 };
  const canvas = Object.assign(document.createElement('canvas'), fewPixels);
  canvas.setAttribute('role', 'img');
  document.body.append(canvas);

  let drawing;
  async function draw() {
    Object.assign(canvas, { width: viewport.width, height: viewport.height });
    drawing = page.render({ canvasContext: canvas.getContext('2d'), viewport });
    await drawing.promise;
    const { items } = await page.getTextContent();
    canvas.setAttribute('aria-label', items.map(({ str }) => str).join(' '));
  }
  function release() {
    drawing?.cancel();
    Object.assign(canvas, fewPixels);
  }
  const follow = (entries) => {
    release();
    if (entries[entries.length - 1].isIntersecting) draw().catch(failUnlessCancelled);
  };
  // Inside a frame `rootMargin` works only with the document as the root. Older web views refuse that root.
  new IntersectionObserver(follow, { root: window === top ? null : document, rootMargin: '50%' }).observe(canvas);
}

function failUnlessCancelled(error) {
  if (error.name !== 'RenderingCancelledException') tell('failed');
}

async function show(base64) {
  const options = { data: bytesOf(base64), CMapReaderFactory: BuiltInCharacterMaps, isEvalSupported: false };
  const pdf = await pdfjsLib.getDocument(options).promise;
  for (let number = 1; number <= pdf.numPages; number++) addPage(await pdf.getPage(number));
  tell('shown');
}

/** Only the client may send documents: another frame could show the driver a false contract. A phone has no frames. */
function hear({ source, data }) {
  if (!window.ReactNativeWebView && source !== parent) return;
  show(data).catch(failUnlessCancelled);
}

addEventListener('dblclick', ({ pageX, pageY, clientX, clientY }) => {
  const factor = document.body.classList.toggle('enlarged') ? 2 : 0.5;
  scrollTo(pageX * factor - clientX, pageY * factor - clientY);
});

// Any site can open this page at the client's own address, where a crafted document could get at the login token.
if (window.ReactNativeWebView || window.origin === 'null') {
  // Android sends messages to the document, the others to the window. With `capture` the window receives both.
  addEventListener('message', hear, { capture: true });
  tell('ready');
} else {
  tell('failed');
}
