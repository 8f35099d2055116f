import { awaitCode } from '@/shell/base/awaitCode';
import { inBackground } from '@/shell/base/background';
import type { NodeHost } from './NodeHost';

const sheets = () => import('./beginNode');

/** Opens the sheet of a node whose gates are passed, or posts a node that needs none. */
export const runNode = (host: NodeHost) => inBackground(awaitCode(sheets()), ({ beginNode }) => beginNode(host));

/** Loads the code of the sheets in advance: where the driver needs them, there may be no signal. */
export const preloadNodes = () => void sheets().catch(() => {});
