import { inBackground } from '@/shell/base/background';
import { type NodeSheet, nodes } from '@/stores/waybill/nodes';
import { openArrival } from './ArrivalSheet';
import { openLoading } from './LoadingSheet';
import type { NodeHost } from './NodeHost';
import { submissionOf } from './NodeSubmission';
import { openSignAgain } from './SignAgainSheet';
import { openSign } from './SignSheet';
import { openViaDialog } from './viaDialog';

const openers: Record<NodeSheet, (host: NodeHost) => void> = {
  arriveLoading: (host) => openArrival(host, 'arriveLoading'),
  loading: (host) => openLoading(host),
  arriveStation: (host) => openArrival(host, 'arriveStation'),
  sign: openSign,
  signAgain: openSignAgain,
  via: openViaDialog,
};

export function beginNode(host: NodeHost) {
  const { sheet } = nodes[host.node];
  if (!sheet || !host.isOpen()) return;
  inBackground(submissionOf(host.waybill).begin(host), (mayBegin) => {
    if (mayBegin && host.isOpen()) openers[sheet](host);
  });
}
