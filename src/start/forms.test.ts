/** Form configurations are JSON: the compiler can't check their names, and a misspelt one would read as undefined. */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { AccountPage } from '@/components/account/AccountPage';
import * as compileForm from '@/components/CommonRow/compileForm';
import { compileExpression, OPTION_NAMES, ROOTS, type Scope, STEP } from '@/components/CommonRow/expression';
import { developerAddresses } from '@/scene/account/DeveloperAddresses';
import ForgetPassword from '@/scene/account/ForgetPassword';
import ModifyPwd from '@/scene/account/ModifyPwd';
import RegScreen from '@/scene/account/RegScreen';
import WXBindPhoe from '@/scene/account/WXBindPhoe';
import DriverCertification from '@/scene/auth/DriverCertification';
import ShipownerAuth from '@/scene/auth/ShipownerAuth';
import VesselAuth from '@/scene/auth/VesselAuth';
import FindOilPwd from '@/scene/oil/card/FindOilPwd';
import BindBankPA from '@/scene/pay/cards/BindBankPA';
import FindPayPwd from '@/scene/pay/FindPayPwd';
import OpenWalletPFECG from '@/scene/pay/opening/OpenWalletPFECG';
import SubmitReimbursement from '@/scene/task/reports/SubmitReimbursement';
import AddCar from '@/scene/vehicle/AddCar';
import CreateCar from '@/scene/vehicle/CreateCar';
import HandCar from '@/scene/vehicle/HandCar';
import { formRoots } from '@/shell/base/formRoots';
import '@/shell/settings/settings';
import '@/stores/certification/AuthFieldSettingStore';
import '@/stores/certification/PickerDataStore';
import { project, sourceFiles } from '../../scripts/sourceFiles';

/** For each file in `model/forms`, what makes the page that uses it bind the configuration. */
const forms: Record<string, () => unknown> = {
  BindBankPAFormConfig: () => new BindBankPA({}).renderView(),
  CarAuthFormConfig: () => new AddCar({}).renderView(),
  CreateCarFormConfig: () => new CreateCar({}).renderView(),
  DeveloperAddressFormConfig: developerAddresses,
  DriverAuthFormConfig: () => new DriverCertification({}).renderView(),
  FindPayPwdFormConfig: () => AccountPage.prototype.renderView.call(new FindPayPwd({})),
  FindOilPwdFormConfig: () => new FindOilPwd({}).renderView(),
  ForgetPasswordFormConfig: () => new ForgetPassword({}).renderView(),
  HandCarAuthFormConfig: () => new HandCar({}).renderView(),
  ModifyPwdFormConfig: () => new ModifyPwd({}).renderView(),
  OpenWalletPFECGFormConfig: () => new OpenWalletPFECG({}).renderView(),
  RegScreenFormConfig: () => new RegScreen({}).renderView(),
  ShipownerAuthFormConfig: () => new ShipownerAuth({}).renderView(),
  SubmitReimbursementFormConfig: () =>
    new SubmitReimbursement({ submitExpenseId: '', consignmentIdList: [] }).renderView(),
  VesselAuthFormConfig: () => new VesselAuth({}).renderView(),
  WXBindPhoeFormConfig: () => new WXBindPhoe({ openId: '' }).renderView(),
};

const folder = join(__dirname, '../model/forms');

test('every form configuration has a row', () => {
  const files = readdirSync(folder).filter((file) => file.endsWith('.json'));
  expect(Object.keys(forms).sort()).toEqual(files.map((file) => file.replace('.json', '')).sort());
});

test('no field is misspelt: the code knows all their names', () => {
  const code = sourceFiles.filter((file) => /(?<!\.test)\.tsx?$/.test(file));
  const names = new Set(code.flatMap((file) => readFileSync(join(project, file), 'utf8').match(/\w+/g)));
  const configs = Object.keys(forms).map((name) => require(join(folder, `${name}.json`)));
  const fields = JSON.stringify(configs).match(/\w+(?=":)/g);
  expect(fields?.filter((field) => !names.has(field))).toEqual([]);
});

test.each(Object.entries(forms))('%s names only what its owner has', async (name, bind) => {
  const config: object = require(join(folder, `${name}.json`));
  const scope = await scopeOf(config, bind);
  const faults = textsOf(config).flatMap(({ key, text }) => {
    const fault = faultOf(text.replace(/^!/, ''), key, scope);
    return fault ? [`${key}: "${text}": ${fault}`] : [];
  });
  expect(faults).toEqual([]);
});

/** What the owner itself binds the configuration to. */
async function scopeOf(config: object, bind: () => unknown): Promise<Scope> {
  const bindings = jest.spyOn(compileForm, 'bindForm').mockClear();
  await bind();
  const context = bindings.mock.calls.find(([bound]) => bound === config)?.[1];
  if (!context) throw new Error('The owner has not bound this configuration.');
  return { roots: formRoots, ...context };
}

/** The keys of translations have their test beside the tables. */
function textsOf(value: unknown, key = ''): { key: string; text: string }[] {
  if (typeof value === 'string') return [{ key, text: value }];
  if (typeof value !== 'object' || value === null || key === 'translation') return [];
  return Object.entries(value).flatMap(([inner, entry]) => textsOf(entry, Array.isArray(value) ? key : inner));
}

/** The fields in which a word that is no expression is meant as it stands. */
const WORDS =
  /^(name|serverName|(row|keyboard|button|formContainer|time|ocr)Type|type|mode|unit|operat(e|or)|imageKey)$/;

function faultOf(text: string, key: string, scope: Scope) {
  // A button's request is the page option in the brackets, and `addView()` calls one.
  const called = /^this\.(?:requestPromise|dealResponse)\((\w+)\)$|^(\w+)\(\)$/.exec(text);
  if (called) return optionFault(called[1] ?? called[2] ?? '', scope);
  if (/^[a-z]\w*\./i.test(text)) return pathFault(text, scope);
  const isWord = /^[a-z]\w*$/i.test(text);
  if (isWord && compileExpression(text, key)(scope) === text) return WORDS.test(key) ? undefined : 'stays a text';
  const options = OPTION_NAMES.has(text) ? [text] : (text.match(/(?<=\{\{).+?(?=\}\})/g) ?? []);
  return options.map((name) => optionFault(name, scope)).find(Boolean);
}

const optionFault = (name: string, { pageOptions }: Scope) =>
  pageOptions?.[name] === undefined ? `the page gives no option ${name}` : undefined;

function pathFault(text: string, scope: Scope) {
  const [root = '', ...steps] = text.split('.');
  let path = root;
  let owner = ROOTS.get(root)?.(scope);
  if (!owner) return `there is no root ${root}`;
  for (const step of steps) {
    const [, name, values] = STEP.exec(step) ?? [];
    if (!name) return `${step} cannot be read`;
    if (!(name in Object(owner))) return `${path} has no ${name}`;
    if (values === 'submit' && optionFault(values, scope)) return optionFault(values, scope);
    path += `.${step}`;
    owner = compileExpression(path)(scope);
  }
  return undefined;
}
