/** Sign-in, accounts and SMS codes. Names are the server's, letter for letter. */
import type {
  FindPwdInput,
  LoginReply,
  LoginRequest,
  PasswordExpiry,
  RegisterAccountInput,
  ShopType,
  SmsSendResult,
  Truthy,
  UpdateAccountHeadPictureInput,
  UpdateAccountPwdInput,
  UserInfo,
  WxLoginRequest,
  WxOpenIdReply,
} from '@/model/api';
import { controller, of } from '@/net/endpoint';

export const LoginServiceProxy = controller(
  'Auth/Login',
  {
    postLogin: {
      verb: 'POST',
      body: of<LoginRequest>(),
      result: of<LoginReply>(),
      lostText: 'appDriverHint:toast.networkNotLink' /* 网络不通畅，请检查网络设置！ */,
    },
    checkUserPasswordExpire: { verb: 'GET', result: of<PasswordExpiry>() },
    getToken: { verb: 'GET', params: ['MobileNo!', 'Password!'] },
    autoLogin: { verb: 'GET', params: ['account', 'token'], result: of<string>() },
    getMallSet: { verb: 'GET', result: of<ShopType>() },
    loginOut: { verb: 'POST' },
    getCodeTypeKey: { verb: 'GET', params: ['codeType'], result: of<Truthy>() },
    validInitPwd: { verb: 'GET' },
    getWxOpenId: {
      verb: 'GET',
      timeout: 50_000,
      params: ['wxcode!', 'terminalWxType!', 'IsDriver!'],
      result: of<WxOpenIdReply>(),
    },
    wxLogin: { verb: 'POST', body: of<WxLoginRequest>(), result: of<LoginReply>() },
    wechatAuthorize: { verb: 'POST', body: of<unknown>() },
    getLoginArea: { verb: 'GET', result: of<string | string[]>() },
  },
  { absentFails: true },
);

export const AccountServiceProxy = controller(
  'Auth/Account',
  {
    findPwd: { verb: 'PUT', body: of<FindPwdInput>(), accept: false },
    updateAccountPwd: { verb: 'POST', body: of<UpdateAccountPwdInput>(), accept: false },
    registerAccount: { verb: 'POST', body: of<RegisterAccountInput>(), accept: false },
    getUserInfo: { verb: 'GET', result: of<UserInfo>() },
    updateAccountHeadPicture: { verb: 'POST', body: of<UpdateAccountHeadPictureInput>(), accept: false },
    getUserAppLimit: { verb: 'GET' },
    cancellAccountStatus: { verb: 'POST', accept: false },
    cancellationAccount: { verb: 'DELETE', params: ['userType'], result: of<Truthy>() },
    getIsPlateBuss: { verb: 'GET' },
    getEnterpriseRoleList: { verb: 'GET', params: ['limitDeafult!', 'MirnSystem'] },
    getAbroadLogin: { verb: 'GET' },
    validPwd: { verb: 'GET', params: ['pwd'], result: of<Truthy>() },
  },
  { absentFails: true },
);

export const VerifyCodeServiceServiceProxy = controller(
  'Auth/VerifyCodeService',
  {
    sendVerifyCode: {
      verb: 'GET',
      changes: true,
      params: ['Scope!', 'MobileNumber!', 'VerifyCode!'],
      result: of<SmsSendResult>(),
    },
    checkVerifyCode: { verb: 'GET', params: ['Scope!', 'MobileNumber!', 'Code!'], result: of<Truthy>() },
  },
  { absentFails: true },
);
