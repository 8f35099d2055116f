import { Toast } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { TitleBar } from '@/components/TitleBar';
import { PdfView } from '@/components/web/lazyViews';
import { t } from '@/i18n/I18nManager';
import { getNormalImageUrl } from '@/net/fileLinks';
import { uncached } from '@/net/uncached';
import { type LocalCopy, makeLocalCopy } from '@/platform/localCopy';
import { showHere, watchNavigation } from '@/shell/base/navigation';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { colors } from '@/shell/base/theme';
import { getFileSuffix, localNameOf, shownKinds } from './documentKinds';

/** How long, in ms, the copy of a file is kept for another app, which does not say when it has read it. */
const READING_TIME = 60_000;

export interface OpenDocOptions {
  fileId?: string;
  fileName?: string;
  /** The file's kind, when the caller knows it. */
  suffix?: string;
  /** How long the download may take, in seconds. */
  timeout?: number;
  errorTip?: string;
}

type Download = { kind: string; type: string; content: ArrayBuffer } | { refusal: string };

/** Only the document that was asked for last is wanted. */
let latestRequest: AbortController | undefined;

/** Shows a stored PDF, or hands a Word or Excel file to another app. Both get a copy, as a link contains the token. */
function openDoc({
  fileId,
  fileName = t('commons.doc_42' /* 文档查看 */),
  suffix,
  timeout = 60,
  errorTip = t('commons.doc_43' /* 文档下载失败，请稍后重试！ */),
}: OpenDocOptions) {
  if (!fileId) return Toast.fail(t('appDriverHint:toast.fileIdNotNull' /* 文件id不能为空！ */));
  const isAway = watchNavigation();
  const request = new AbortController();
  latestRequest?.abort();
  latestRequest = request;
  const dealResponse = (file: Download) => {
    if ('refusal' in file) return Toast.fail(file.refusal);
    const copy = makeLocalCopy(file.content, localNameOf(fileName, file.kind), file.type);
    if (file.kind === 'pdf') return showPdf(copy, fileName);
    copy
      .handOver()
      .catch(() => Toast.fail(errorTip))
      .finally(() => setTimeout(copy.remove, READING_TIME));
  };
  void new RequestRunner().run(
    () => ({
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () => download(fileId, request, { suffix, timeout, errorTip }),
      dealResponse,
      isWanted: () => request === latestRequest && !isAway(),
    }),
    {
      dealCatch: (failure) => failure.tell(errorTip),
    },
  );
}

export const DocumentViewer = { openDoc, getFileSuffix };

async function download(
  fileId: string,
  request: AbortController,
  { suffix, timeout, errorTip }: { suffix?: string; timeout: number; errorTip: string },
): Promise<Download> {
  const timer = setTimeout(() => request.abort(), timeout * 1000);
  try {
    const options = uncached({ headers: { isapp: 'true' }, signal: request.signal });
    const response = await fetch(getNormalImageUrl(fileId), options);
    if (!response.ok) return { refusal: errorTip };
    const kind = suffix?.toLowerCase() || getFileSuffix(response.headers.get('Content-Type'));
    const type = kind && shownKinds.get(kind);
    if (!type) return { refusal: t('appDriverHint:toast.notSupportedFileType' /* 不支持的文档类型！ */) };
    return { kind, type, content: await response.arrayBuffer() };
  } catch (reason) {
    if (request.signal.aborted) return { refusal: errorTip };
    // The error may quote the link, so everything from its query on is removed.
    return {
      refusal: t('appDriverHint:toast.errorInfo' /* 错误信息{{error}} */, {
        error: String(reason).replace(/\?\S*/g, ''),
      }),
    };
  } finally {
    clearTimeout(timer);
    // The rest of a refused file is not worth the driver's data.
    request.abort();
  }
}

function showPdf(copy: LocalCopy, title: string) {
  showHere({
    label: title,
    position: 'full',
    onClose: copy.remove,
    content: (modal) => (
      <View style={styles.page}>
        <TitleBar title={title} onBack={() => modal.close()} />
        <PdfView url={copy.uri} title={title} />
      </View>
    ),
  });
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.page } });
