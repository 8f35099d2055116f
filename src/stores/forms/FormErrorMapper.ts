import type { Failure } from 'orvik-app-basic-module';

/** The parts of a form's row that tell whether an error is about it. */
export interface NamedRow {
  name?: string;
  serverName?: string;
  label?: string;
}

/** An error of the platform that belongs to a row. */
export interface FormRowError {
  serverName: string;
  errMsg: string;
  name?: string;
}

const withLabel = (message: string, member: string, { label }: NamedRow) =>
  message.replace(member, () => label ?? member);

export const FormErrorMapper = {
  /** Gives the errors that belong to rows. The others, such as those of a nested record, are told in one message. */
  dealCatch(failure: Failure, rows: readonly NamedRow[]): FormRowError[] {
    const rowErrors: FormRowError[] = [];
    const nested: string[] = [];
    const rowless: string[] = [];
    for (const { memberNames, errorMessage: message } of failure.faults) {
      // The server's member names and the rows' differ in case.
      const member = memberNames[0]?.toLowerCase() ?? '';
      let hasRow = false;
      for (const row of member ? rows : []) {
        const { serverName = '', name } = row;
        if (serverName.toLowerCase() === member) {
          rowErrors.push({ serverName, errMsg: withLabel(message.toLowerCase(), member, row), name });
        } else if (serverName.toLowerCase().includes(`.${member}`)) {
          nested.unshift(withLabel(message.toLowerCase(), member, row));
          const namesake = rowErrors.findLastIndex((error) => error.serverName.toLowerCase() === member);
          if (namesake >= 0) rowErrors.splice(namesake, 1);
        } else continue;
        hasRow = true;
      }
      if (!hasRow) rowless.push(message);
    }
    const notice = [...nested, ...rowless].join('\n');
    if (notice) failure.tell(notice);
    return rowErrors;
  },
};
