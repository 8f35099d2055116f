/** A phone has all its code, and takes a module that throws for a crash by itself. */
export const importLate = <Exports>(_moduleId: number, run: () => Promise<Exports>) => run();
