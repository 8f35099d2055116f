import type { Page } from '@playwright/test';
import type { NativeShell } from '@/platform/nativeShell';

export type ShellCall = [name: keyof NativeShell, ...values: unknown[]];

/** Collects what the client asks of the phone's native part, in its order. Call it before the client is opened. */
export function recordShellCalls(page: Page) {
  const calls: ShellCall[] = [];
  void page.addInitScript('globalThis.wantsShellValues = true');
  page.on('console', (line) => {
    const [, name, values] = /^\[shell] (\w+) (.*)$/.exec(line.text()) ?? [];
    if (name && values) calls.push([name as keyof NativeShell, ...JSON.parse(values)]);
  });
  return calls;
}
