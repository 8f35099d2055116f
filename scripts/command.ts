/** Runs a command. A failure is told by its message alone; only faults such as a `TypeError` need a stack. */
export function runCommand(command: () => Promise<unknown>) {
  command().catch((reason) => {
    console.error(reason?.name === 'Error' ? reason.message : reason);
    process.exit(1);
  });
}
