import { isIPhone } from './device';

/** The browsers inside some apps have no voice at all. */
const voice = window.speechSynthesis as SpeechSynthesis | undefined;

// An iPhone speaks by itself only once a touch has made it speak, if only an empty text.
if (isIPhone())
  window.addEventListener('click', () => voice?.speak(new SpeechSynthesisUtterance('')), { once: true, capture: true });

export function speak(text: string) {
  if (!voice) return;
  const utterance = new SpeechSynthesisUtterance(text);
  utterance.lang = 'zh-CN';
  voice.speak(utterance);
}
