import { isPassShowRules } from './visibility';

const holding = { source: 1, operate: 'nEm' };
const failing = { source: 0, operate: 'nEm' };

test.each([
  [{}, true],
  [{ hideRow: 'yes' }, false],
  [{ hideRow: undefined, compIsVisible: { conditions: [failing] } }, true],
  [{ compIsVisible: { conditions: [holding, failing] } }, false],
  [{ compIsVisible: { operator: 'any', conditions: [holding, failing] } }, true],
  [{ compIsVisible: { conditions: [] } }, true],
  [{ compIsVisible: { operator: 'any', conditions: [] } }, false],
])('%j is shown: %s', (row, isShown) => {
  expect(isPassShowRules(row)).toBe(isShown);
});

test.each([
  ['eq', [1, 1], ['1', 1]],
  ['neq', ['1', 1], [1, 1]],
  ['gt', [2, 1], [1, 1]],
  ['lt', [1, 2], [1, 1]],
  ['gte', [1, 1], [0, 1]],
  ['lte', [1, 1], [2, 1]],
  ['in', ['挂', '半挂车'], ['挂', undefined]],
  ['nin', [1, undefined], [1, [1, 2]]],
  ['includes', [[1, 2], 2], [12, 2]],
  ['nEm', ['a'], ['']],
  ['neEm', [null], ['a']],
])('%s holds for %j and not for %j', (operate, fitting, unfitting) => {
  const holds = ([source, value]: unknown[]) =>
    isPassShowRules({ compIsVisible: { conditions: [{ source, operate, value }] } });
  expect([holds(fitting), holds(unfitting)]).toEqual([true, false]);
});
