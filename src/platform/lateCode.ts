/** What an `import()` fails with. It is no `Error`, so that nobody reports it as a crash, or a second time. */
export type CodeFailure =
  /** The network did not bring the file; the next try may. */
  | 'unreachable'
  /** The file has gone with a new release of the site: only loading the page anew helps. */
  | 'outdated'
  /** The code threw, which has been reported. */
  | 'faulty';

/** The table that the site's build puts into the script of the start. */
export interface LateCode {
  files: string[];
  /** For the module of each `import()`, the positions of the files that it needs. */
  needs: Record<number, number[]>;
}

/** Runs a module once its code is there. */
export declare function importLate<Exports>(moduleId: number, run: () => Promise<Exports>): Promise<Exports>;
