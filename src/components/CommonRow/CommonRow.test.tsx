import { observable, runInAction } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { act, createRef } from 'react';
import { ScrollView, Text, TextInput } from 'react-native';
import { create, type ReactTestRenderer } from 'react-test-renderer';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Lockable } from '@/components/Lockable';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { CommonRow } from './CommonRow';
import { bindForm } from './compileForm';
import type { CommonRowProps, FormButtonConfig, FormRef, FormRowConfig, RowKind } from './rows';

let drawn: ReactTestRenderer;

function draw(props: CommonRowProps) {
  const ref = createRef<FormRef>();
  act(() => {
    drawn = create(<CommonRow {...props} ref={ref} />, {
      createNodeMock: ({ type }) => document.createElement(String(type)),
    });
  });
  const form = ref.current as FormRef;
  const check = () => {
    let isPassed = false;
    act(() => {
      isPassed = form.checkParam();
    });
    return isPassed;
  };
  return { form, check };
}

const inputs = () => drawn.root.findAllByType(TextInput).map(({ props }) => props);
const type = (index: number, text: string) => act(() => inputs()[index]?.onChangeText(text));
const faults = () =>
  drawn.root.findAllByType(Text).flatMap(({ props }) => (props.role === 'alert' ? props.children : []));
const texts = () => drawn.root.findAllByType(Text).map(({ props }) => props.children);
const button = () => drawn.root.findByType(SubmitButton).props;

/** A form whose rows show the entries of a store that have their names. */
function drawOn(store: Record<string, unknown>, array: object[]) {
  const onChangeText = (name: string, value: unknown) => Object.assign(store, { [name]: value });
  const config = { array, valueChangedHandler: 'onChangeText' };
  return draw(bindForm(config, { rootObj: store, pageOptions: { onChangeText } }));
}
const input = (name: string, more?: object) => ({
  rowType: 'input',
  name,
  serverName: name,
  initValue: `this.${name}`,
  ...more,
});

afterEach(() => {
  act(() => drawn.unmount());
  Toast.hideMessages();
});

describe('every type of row', () => {
  const contract = { name: 'contract', friendlyName: '挂靠协议' };
  const attachmentConfig = [{ ...contract, isRequired: true }];
  const attached = (values: string) => [{ ...contract, fileName: 'a.pdf', values }];
  const buttonGroup = [{ buttons: [{ text: '保存' }] }];

  /** For a type that is checked: a row that lacks its value, and one that has it. */
  const samples: Record<RowKind, object[]> = {
    input: [{ initValue: '' }, { initValue: '张' }],
    pwdInput: [{ initValue: null }, { initValue: 'a' }],
    inputCode: [{}, { initValue: '1' }],
    picker: [{ select: '' }, { select: 'A2' }],
    comPicker: [{}, { select: '工商银行' }],
    pickerAddr: [{ select: ['', ''] }, { select: ['山东省', '济南市'] }],
    bankAddr: [{ select: [] }, { select: ['', '济南市'] }],
    bankCity: [{ select: '' }, { select: '济南市' }],
    date: [{ select: '0001-01-01 00:00:00' }, { select: '2030-01-01' }],
    comTime: [{ select: '' }, { select: [2030, 1, 1] }],
    none: [{}, { isRequired: false }],
    container: [{}, { isRequired: false }],
    imgPicker: [
      { attachmentConfig, attachmentData: [] },
      { attachmentConfig, attachmentData: attached('id') },
    ],
    plateType: [{}],
    uploadFileRow: [{}],
    customAttachment: [{ config: attachmentConfig }],
    changeUri: [{ label: '地址' }],
    line: [{}],
    custom: [{ render: () => <Text>自定义</Text> }],
    refuseText: [{ refuseText: '未通过' }],
    plainText: [{ plainText: '说明' }],
    agreement: [{}],
    buttonGroup: [{ buttonGroup }],
    plateNumber: [{}],
    bottomView: [{ bottomView: <Text>页脚</Text> }],
  };
  const required = (rowType: string, sample?: object) =>
    ({ rowType, isRequired: true, placeholder: `请填写${rowType}`, ...sample }) as FormRowConfig;
  const complete = Object.entries(samples).map(([rowType, rows]) => required(rowType, rows.at(-1)));
  const lacking = Object.entries(samples).flatMap(([rowType, rows]) => (rows[1] ? required(rowType, rows[0]) : []));

  test('a complete form passes', () => {
    expect(draw({ array: complete }).check()).toBe(true);
    expect(texts()).toEqual(expect.arrayContaining(['挂靠协议', '地址', '自定义', '未通过', '说明', '保存', '页脚']));
  });

  test.each(lacking)('a $rowType row without its value stops it, and says so', (row) => {
    expect(draw({ array: [...complete, row] }).check()).toBe(false);
    if (row.rowType === 'imgPicker') expect(Toast.message?.text).toBe('请上传挂靠协议');
    else expect(faults()).toEqual([row.placeholder]);
  });

  test('hidden rows are neither drawn nor checked', () => {
    expect(draw({ array: [...complete, ...lacking].map((row) => ({ ...row, hideRow: true })) }).check()).toBe(true);
    expect([texts(), inputs()]).toEqual([[], []]);
  });

  test.each([
    [attachmentConfig, false],
    [[], true],
  ])('an attachment whose file has been deleted, asked for as %j, passes: %s', (attachmentConfig, passes) => {
    const row = required('imgPicker', { attachmentConfig, attachmentData: attached('') });
    expect(draw({ array: [row] }).check()).toBe(passes);
  });
});

test.each([
  ['a function', (value: string) => value === '12', '12', '1'],
  ['a pattern', '/^\\d+$/', '12', '1a'],
  ['a pattern without slashes', '^\\d+$', '12', 'a'],
])(
  '%s as a rule lets the right value pass, and the tip goes when the store mends a wrong one',
  (_, rule, right, wrong) => {
    const store = observable({ rule, no: wrong });
    const { check } = drawOn(store, [input('no', { submitReg: 'this.rule', submitTip: '输入错误' })]);
    expect([check(), faults()]).toEqual([false, ['输入错误']]);
    act(() => void runInAction(() => Object.assign(store, { no: right })));
    expect([faults(), check()]).toEqual([[], true]);
  },
);

test.each([
  ['a pattern that is none refuses nothing', '1', { isRequired: true, submitReg: '/([/' }],
  ['an optional row may stay empty, whatever its rule', '', { submitReg: '^\\d+$' }],
])('%s', (_, no, row) => expect(drawOn({ no }, [input('no', row)]).check()).toBe(true));

test("a hidden row that the server names is shown, and stays while it is corrected; the others' errors remain", () => {
  const store = observable({ vin: '', idNo: '1' });
  const { form } = drawOn(store, [
    input('vin', { label: '识别代号', hideRow: true }),
    input('idNo', { label: '身份证号' }),
  ]);
  const refused = ['VIN', 'IdNo'].map((name) => ({ memberNames: [name], errorMessage: `${name}有误` }));
  act(() => form.dealCatch(new Failure('invalid', '', refused)));
  expect(faults()).toEqual(['识别代号有误', '身份证号有误']);
  type(0, 'L');
  expect(faults()).toEqual(['身份证号有误']);
  expect(inputs().map(({ value }) => value)).toEqual(['L', '1']);
});

test('a key press draws its own row and no other', () => {
  const drawings = jest.fn();
  drawOn(observable({ name: '', drawings }), [input('name'), { rowType: 'custom', render: 'this.drawings' }]);
  type(0, '张');
  expect(inputs()[0]?.value).toBe('张');
  expect(drawings).toHaveBeenCalledTimes(1);
});

test('a number that cannot be taken stays as it was typed, and is refused in words; one from the platform may be longer', () => {
  const store = observable({ code: '12a', load: '', permit: '鲁-3701021' });
  const { check } = drawOn(store, [
    input('code', { regular: 'Regular.checkInt', placeholder: '请输入数字' }),
    input('load', { keyboardType: 'decimal-pad', unit: 'kg' }),
    input('permit', { isNumber: true, maxLength: 7 }),
  ]);
  const faultOf = (index: number, text: string) => {
    type(index, text);
    return [inputs()[index]?.value, check(), ...faults()];
  };
  expect([check(), ...faults()]).toEqual([false, '请输入数字']);
  expect(faultOf(0, '12')).toEqual(['12', true]);
  expect(faultOf(1, '1,250')).toEqual(['1,250', false, '请只填数字，如1250或12.5，不要加逗号']);
  expect(faultOf(1, '1,2')).toEqual(['1,2', true]);
  expect(faultOf(1, '3。')).toEqual(['3。', true]);
  expect(faultOf(1, '3。5')).toEqual(['3。5', true]);
  expect(faultOf(1, '.5')).toEqual(['.5', true]);
  expect(faultOf(1, '1,250.5公斤')).toEqual(['1,250.5公斤', true]);
  expect(faultOf(2, '鲁-37010')).toEqual(['鲁-37010', true]);
  expect(faultOf(2, '鲁-370102')).toEqual(['鲁-370102', false, '最多7位']);
  expect(store).toMatchObject({ load: '1250.5', permit: '鲁-370102' });
});

test('a row shows what is being composed until it is left, while its owner has what is meant', () => {
  const store = observable({ name: '', plate: '', permit: '', remark: '平安', password: '' });
  drawOn(store, [
    input('name', { isChineseInput: true }),
    input('plate', { isInCapitals: true, maxLength: 7 }),
    input('permit', { isNumber: true }),
    input('remark', { maxLength: 4 }),
    { ...input('password'), rowType: 'pwdInput' },
  ]);
  const typed = ['阿里木•mai\u2006mai', '鲁a8k35gua', 'lz\u2006z', '平安dao\u2006da', 'a\u20061 '];
  typed.forEach((text, index) => void type(index, text));
  expect(inputs().map(({ value }) => value)).toEqual(typed);
  expect(store).toEqual({
    name: '阿里木•maimai',
    plate: '鲁A8K35GUA',
    permit: 'lzz',
    remark: '平安da',
    password: 'a1 ',
  });
  type(1, '鲁a8k35挂 ');
  inputs().forEach((_, index) => void act(() => inputs()[index]?.onBlur()));
  expect(inputs().map(({ value }) => value)).toEqual(Object.values(store));
  expect(store.plate).toBe('鲁A8K35挂');
});

const load = { keyboardType: 'decimal-pad', unit: '吨' };
const card = { keyboardType: 'numeric', isNumber: true };

test.each([
  [load, '31.', '31.'],
  [load, '31。', '31。'],
  [load, '31.5。', '31.5'],
  [load, '31吨', '31'],
  [card, '6228480402564890018.', '6228480402564890018'],
])('only half a number waits for its rest when its row is left: in %j "%s" becomes "%s"', (row, typed, left) => {
  drawOn(observable({ number: '' }), [input('number', row)]);
  type(0, typed);
  act(() => inputs()[0]?.onBlur());
  expect(inputs()[0]?.value).toBe(left);
});

const remark = { maxLength: 4 };
const phone = { isPhone: true };

test.each([
  [remark, '平安到', '平安到达了', true],
  [remark, '平安到', '平安到👍', true],
  [phone, '1380013800', '13800138000', true],
  // A word that is composed, also in the middle, and one of which only the beginning has been chosen.
  [remark, '平安', '平安daoda', false],
  [remark, '平安达', '平安d达', false],
  [remark, '平gonganju', '平公anju', false],
  // Something in the middle that is corrected, until there is no more room.
  [remark, '平安达', '平安到达', false],
  [remark, '平安到达', '平安已到达', true],
  [phone, '1380138000', '13800138000', false],
  [phone, '138001380001', '13800138000', false],
])('a full text ends the typing, or its rest would be lost: in %j "%s" becomes "%s"', (row, former, text, isEnd) => {
  const blur = jest.spyOn(HTMLElement.prototype, 'blur');
  drawOn(observable({ text: '' }), [input('text', row)]);
  type(0, former);
  blur.mockClear();
  type(0, text);
  expect(blur).toHaveBeenCalledTimes(Number(isEnd));
});

test('a code that a phone fills in twice is taken once', () => {
  const store = observable({ code: '' });
  drawOn(store, [{ ...input('code', { keyboardType: 'numeric' }), rowType: 'inputCode' }]);
  type(0, '482913');
  type(0, '482913482913');
  expect([store.code, inputs()[0]?.value]).toEqual(['482913', '482913']);
});

test('a blank that the platform keeps behind a value stops no form', () => {
  const store = observable({ name: '陈小龙 ' });
  drawOn(store, [
    input('name', { isRequired: true, submitReg: '^\\S+$' }),
    { rowType: 'buttonGroup', buttonGroup: [{ buttons: [{ isCanRequest: (goOn: () => void) => goOn() }] }] },
  ]);
  const next = jest.fn();
  act(() => button().isCanRequest(next));
  expect([store.name, next.mock.calls.length]).toEqual(['陈小龙', 1]);
});

test('a photo that is read while he types replaces what he sees', () => {
  const store = observable({ vin: '' });
  drawOn(store, [input('vin', { isNumber: true })]);
  type(0, 'lz z');
  act(() => void runInAction(() => Object.assign(store, { vin: 'LZZ5' })));
  expect(inputs()[0]?.value).toBe('LZZ5');
});

test('a text that is too long for a line gets more of them, but not while it is typed', () => {
  drawOn(observable({ address: '' }), [input('address')]);
  const hasLines = () => Boolean(inputs()[0]?.multiline);
  act(() => inputs()[0]?.onFocus());
  type(0, '山东省济南市历城区工业北路88号\n');
  expect([hasLines(), inputs()[0]?.value]).toEqual([false, '山东省济南市历城区工业北路88号']);
  act(() => inputs()[0]?.onBlur());
  expect(hasLines()).toBe(true);
});

test.each([
  [true, '请选择准驾车型'],
  [false, '--'],
])('an empty row that can be edited (%s) says "%s"', (editable, shown) => {
  draw({ array: [{ rowType: 'picker', placeholder: '请选择准驾车型', editable }] });
  expect(texts()).toEqual([shown]);
});

test.each(['', '1500'])('what is locked has its unit only with a value: "%s"', (initValue) => {
  draw({ array: [{ rowType: 'input', initValue, placeholder: '请输入总质量', unit: 'kg', editable: false }] });
  expect(texts().includes('kg')).toBe(initValue !== '');
});

test('the rows that are being sent are locked, but not those of a form that is opened anew on a bad line', () => {
  const runner = new RequestRunner();
  const isLocked = () => drawn.root.findByType(Lockable).props.isLocked;
  draw({ array: [{ rowType: 'input' }], runner });
  act(() => void runner.run(() => ({ requestPromise: () => new Promise(() => {}), dealResponse() {} })));
  expect(isLocked()).toBe(true);
  act(() => drawn.unmount());
  draw({ array: [{ rowType: 'input' }], runner });
  expect(isLocked()).toBe(false);
});

test('passwords start hidden, also without a name, and each has its own eye', () => {
  draw({ array: [{ rowType: 'pwdInput' }, { rowType: 'pwdInput' }] });
  act(() => drawn.root.findAllByProps({ 'aria-label': '显示密码' })[0]?.props.onPress());
  expect(inputs().map(({ secureTextEntry }) => secureTextEntry)).toEqual([false, true]);
});

test('a browser neither keeps the payment password nor fills in one that the driver must know', () => {
  const rows = [{ keyboardType: 'numeric' }, { isTypedOnly: true }, {}] as const;
  draw({ array: rows.map((row) => ({ rowType: 'pwdInput', ...row })) });
  expect(inputs().map(({ autoComplete }) => autoComplete)).toEqual(['one-time-code', 'one-time-code', 'new-password']);
});

test('a browser keeps a new password with the phone number, not with the code from a message', () => {
  draw({ array: [{ rowType: 'inputCode' }] });
  expect(inputs()[0]?.autoComplete).toBe('one-time-code');
});

test.each([
  [true, [' 切换卡证']],
  [false, []],
])('photos that can be edited (%s) offer the switch that empties them: %j', (isEdit, switches) => {
  draw({ array: [{ rowType: 'imgPicker', imageConfig: [{ imageKey: 'front' }], isSupportCardZ: true, isEdit }] });
  expect(texts().filter((text) => String(text).includes('切换'))).toEqual(switches);
});

test('what must be ticked and the buttons stay at the foot of a form that scrolls', () => {
  const array: FormRowConfig[] = [
    { rowType: 'input' },
    { rowType: 'bottomView', bottomView: <Text>同意</Text> },
    { rowType: 'buttonGroup', buttonGroup: [{ buttons: [{ text: '保存' }] }] },
  ];
  draw({ array, formContainerType: 'ScrollView' });
  const scrolled = drawn.root.findByType(ScrollView);
  expect([scrolled.findAllByType(TextInput).length, scrolled.findAllByType(Text).length]).toEqual([1, 0]);
  expect(texts()).toEqual(['同意', '保存']);
});

describe('a button', () => {
  const drawButton = (config: FormButtonConfig, initValue = '1') =>
    draw({
      array: [
        { rowType: 'input', serverName: 'idNo', isRequired: true, initValue },
        { rowType: 'buttonGroup', buttonGroup: [{ buttons: [config] }] },
      ],
    });
  const isCanRequest = (next: () => void) => next();

  test.each([
    ['without a gate checks nothing', {}, '', true],
    ['goes on when all is well', { isCanRequest, checkImage: () => true }, '1', true],
    ['stops at the pictures', { isCanRequest, checkImage: () => false }, '1', false],
    ['stops at a row', { isCanRequest }, '', false],
    ["stops at the page's gate", { isCanRequest: () => {} }, '1', false],
  ])('%s', (_, config, value, goesOn) => {
    const next = jest.fn();
    drawButton(config, value);
    act(() => button().isCanRequest(next));
    expect(next).toHaveBeenCalledTimes(Number(goesOn));
  });

  test.each<[string, FormButtonConfig, member: string, isOnRow: boolean, told: string]>([
    ['the form lays it on a row', { defaultCatch: true }, 'IdNo', true, ''],
    ['it fits no row, and becomes a message', { defaultCatch: true }, 'Name', false, '有误'],
    ['the page does nothing', { dealCatch: () => {} }, 'IdNo', false, ''],
    ['the page says why', { dealCatch: (failure) => failure.tell('请稍候') }, 'IdNo', false, '请稍候'],
  ])('knows whether the driver reads a refusal when %s', (_, config, member, isOnRow, told) => {
    drawButton(config);
    const failure = new Failure('invalid', '', [{ memberNames: [member], errorMessage: '有误' }]);
    act(() => expect(button().dealCatch(failure)).toBe(isOnRow));
    expect(failure.told).toBe(told);
  });
});
