import { StorageKeys } from '@/model/StorageKeys';
import { StorageUtil } from '@/platform/StorageUtil';
import { hintTable, type TextKey, uiTables } from './tables';

export const translationDefaultConfig = {
  /** Name of the text set on the server. */
  baseDir: 'appDriver',
  /** Namespace of a key that names none. */
  uiDirectory: 'appDriverUi',
} as const;

export interface LanguageInfo {
  /** Culture code, "zh-CN" for instance. */
  name: string;
  displayName: string;
  icon: string | null;
  isDefault: boolean;
  isDisabled: boolean;
  isRightToLeft: boolean;
}

export type Texts = Record<string, string>;
export type TextSet = Record<string, Texts>;
export type TextParams = Record<string, string | number> | ((name: string) => string);

/** Gives the server's text set of a culture as it came, or nothing when it did not come. */
type TextSource = (culture: string) => Promise<string | undefined>;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** A language's name goes into a header of every request, where an odd one would make all of them fail. */
const isLanguage = (value: unknown): value is LanguageInfo =>
  isRecord(value) && typeof value.name === 'string' && /^[\w-]*$/.test(value.name);

/** The local texts in the form of a server's set. */
export const getTranslateData = (): { appDriverUi: Texts; appDriverHint: Texts } => ({
  appDriverUi: Object.assign({}, ...uiTables.map((table) => table.texts)),
  appDriverHint: hintTable.texts,
});

/** Puts values in place of `{{name}}`; a name without a value stays as it is. */
export function extractAndReplace(text: string, params?: TextParams | null) {
  if (!params) return text;
  return text.replace(/\{\{(.+?)\}\}/g, (placeholder, name: string) => {
    if (typeof params === 'function') return params(name);
    return Object.hasOwn(params, name) ? String(params[name] ?? '') : placeholder;
  });
}

class Translation {
  /** The languages that the server offers. */
  languages: LanguageInfo[] = [];
  private curLan: LanguageInfo = {
    name: 'zh-CN',
    displayName: '中文',
    icon: null,
    isDefault: true,
    isDisabled: false,
    isRightToLeft: false,
  };
  /** The server's texts; what they lack is looked up in the local ones. */
  private translationData: TextSet = {};
  private localData: TextSet | undefined;
  private source: TextSource = async () => undefined;

  connect(source: TextSource) {
    this.source = source;
  }

  /** Keeps the choice for the next start: the texts of a run are those of its start. */
  changeLan(language: LanguageInfo) {
    this.setCurLan(language);
    return StorageUtil.saveObjectData(StorageKeys.LANGUAGE, language);
  }

  getCurrentLanName() {
    return this.curLan.displayName;
  }

  setCurLan(language: LanguageInfo) {
    if (isLanguage(language)) this.curLan = { ...language };
  }

  getCurLan() {
    return this.curLan;
  }

  /** Loads the server's texts of the current language; `done` is called however that ends. */
  async getNetworkData(done: () => void) {
    try {
      const body = await this.source(this.curLan.name);
      if (body) this.takeTextSet(JSON.parse(body));
    } catch {
      // Not a text set: the local texts serve this run.
    }
    done();
  }

  getI18nTextByStr(key: string, params?: TextParams): string {
    const parts = key.split(':');
    const [namespace, name] =
      parts.length > 1 ? [parts[0] ?? '', parts[1] ?? ''] : [translationDefaultConfig.uiDirectory, key];
    this.localData ??= getTranslateData();
    const text = ownText(this.translationData, namespace, name) || ownText(this.localData, namespace, name);
    if (!text) {
      const message = `请检查国际化语言配置！错误字符串：${key}`;
      console.error(message);
      throw new Error(message);
    }
    return extractAndReplace(text, params);
  }

  private takeTextSet(answer: unknown) {
    if (!isRecord(answer)) return;
    if (Array.isArray(answer.languages)) this.languages = answer.languages.filter(isLanguage);
    if (isRecord(answer.values)) {
      this.translationData = Object.fromEntries(
        Object.entries(answer.values).filter((entry): entry is [string, Texts] => isRecord(entry[1])),
      );
    }
  }
}

/** What every record inherits, "constructor" for instance, is neither a namespace nor a text. */
function ownText(set: TextSet, namespace: string, name: string) {
  const text = Object.hasOwn(set, namespace) ? set[namespace]?.[name] : '';
  return typeof text === 'string' ? text : '';
}

export const I18nManager = new Translation();

/** The text of a key that the local tables hold; the compiler knows them, so this lookup cannot fail. */
export const t = (key: TextKey, params?: TextParams) => I18nManager.getI18nTextByStr(key, params);
