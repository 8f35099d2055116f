import { lazy } from 'react';

const configs = {
  DeveloperAddressFormConfig: () => import('../../model/forms/DeveloperAddressFormConfig.json'),
  DriverAuthFormConfig: () => import('../../model/forms/DriverAuthFormConfig.json'),
  FindOilPwdFormConfig: () => import('../../model/forms/FindOilPwdFormConfig.json'),
  FindPayPwdFormConfig: () => import('../../model/forms/FindPayPwdFormConfig.json'),
  ForgetPasswordFormConfig: () => import('../../model/forms/ForgetPasswordFormConfig.json'),
  ModifyPwdFormConfig: () => import('../../model/forms/ModifyPwdFormConfig.json'),
  RegScreenFormConfig: () => import('../../model/forms/RegScreenFormConfig.json'),
  ShipownerAuthFormConfig: () => import('../../model/forms/ShipownerAuthFormConfig.json'),
  SubmitReimbursementFormConfig: () => import('../../model/forms/SubmitReimbursementFormConfig.json'),
  VesselAuthFormConfig: () => import('../../model/forms/VesselAuthFormConfig.json'),
  WXBindPhoeFormConfig: () => import('../../model/forms/WXBindPhoeFormConfig.json'),
};

/** Each form configuration on a sample record, with the platform's field settings and lists. */
const samples = Object.fromEntries(
  Object.entries(configs).map(([name, load]) => [
    `forms/${name}`,
    lazy(async () => {
      const [{ FormSample, loadChoices }, config] = await Promise.all([import('./FormSample'), load()]);
      await loadChoices();
      return { default: () => <FormSample config={config.default} /> };
    }),
  ]),
);

/** The forms of vehicles and of bank cards are the real screens, for a new one. */
export const formPages = {
  ...samples,
  'forms/BindBankPAFormConfig': lazy(() => import('../../scene/pay/cards/BindBankPA')),
  'forms/OpenWalletPFECGFormConfig': lazy(() => import('../../scene/pay/opening/OpenWalletPFECG')),
  'forms/CarAuthFormConfig': lazy(() => import('../../scene/vehicle/AddCar')),
  'forms/CreateCarFormConfig': lazy(() => import('../../scene/vehicle/CreateCar')),
  'forms/HandCarAuthFormConfig': lazy(() => import('../../scene/vehicle/HandCar')),
};
