import type { BankCardOcr } from '@/model/api';
import { BillReview } from '@/net/services';
import { BankCardOcrStore } from './BankCardOcrStore';

const first = { card_number: '6222021602018845173', bank_name: '中国工商银行' };
const second = { card_number: '6228480402564890018', bank_name: '中国农业银行' };

function photograph(scan: BankCardOcrStore, url: string) {
  const ends = { answer: (_card: BankCardOcr) => {}, fail: () => {} };
  jest
    .spyOn(BillReview.getOcrService(), 'bankCardOcrByUrl')
    .mockReturnValue(new Promise((answer, fail) => Object.assign(ends, { answer, fail: () => fail([]) })));
  scan.setUrl({ alias: 'Bank', url });
  return ends;
}

test('the card that is handed on is that of the last photo, whichever is read first', async () => {
  const scan = new BankCardOcrStore();
  const replaced = photograph(scan, 'one');
  const card = scan.getCard();
  photograph(scan, 'two').answer(second);
  await scan.getCard();
  replaced.answer(first);
  expect(await card).toEqual(second);
});

test.each(['fail', 'answer'] as const)(
  'a second photo that is not read (%s) takes the first number away',
  async (end) => {
    const scan = new BankCardOcrStore();
    photograph(scan, 'one').answer(first);
    await scan.getCard();
    const reading = photograph(scan, 'two');
    expect(scan.card_number).toBe(first.card_number);
    reading[end]({});
    expect(await scan.getCard()).toBeUndefined();
  },
);

test('what is read from a deleted photo is dropped', async () => {
  const scan = new BankCardOcrStore();
  const reading = photograph(scan, 'one');
  const card = scan.getCard();
  scan.setUrl({ alias: 'Bank', url: '' });
  reading.answer(first);
  expect([await card, scan.chooseImageDataSource[0]?.imageUrl]).toEqual([undefined, '']);
});
