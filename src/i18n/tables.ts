import ActivityDetail from './tables/ActivityDetail.json';
import AddPersonalCard from './tables/AddPersonalCard.json';
import AgainModal from './tables/AgainModal.json';
import ArriveLoadingPointModal from './tables/ArriveLoadingPointModal.json';
import ArriveStationModal from './tables/ArriveStationModal.json';
import added from './tables/added.json';
import BillPage from './tables/BillPage.json';
import BillReceivablesDetails from './tables/BillReceivablesDetails.json';
import BindBankPA from './tables/BindBankPA.json';
import Confirmation from './tables/Confirmation.json';
import ConfirmOrder from './tables/ConfirmOrder.json';
import CreateCarData from './tables/CreateCarData.json';
import camera from './tables/camera.json';
import car_leader from './tables/car_leader.json';
import carAuth from './tables/carAuth.json';
import commons from './tables/commons.json';
import components from './tables/components.json';
import driverAuth from './tables/driverAuth.json';
import forgetPwd from './tables/forgetPwd.json';
import guessed from './tables/guessed.json';
import handCarAuth from './tables/handCarAuth.json';
import IDCardRelameName from './tables/IDCardRelameName.json';
import IntegralShop from './tables/IntegralShop.json';
import LoadingModal from './tables/LoadingModal.json';
import labels from './tables/labels.json';
import language from './tables/language.json';
import login from './tables/login.json';
import MessageScreen from './tables/MessageScreen.json';
import ModifyPwd from './tables/ModifyPwd.json';
import MoreShop from './tables/MoreShop.json';
import MyOrder from './tables/MyOrder.json';
import mine from './tables/mine.json';
import mineScreens from './tables/mine-screens.json';
import Oil from './tables/Oil.json';
import OpenAccountPA from './tables/OpenAccountPA.json';
import OpenWalletPFECG from './tables/OpenWalletPFECG.json';
import OpenWalletWS from './tables/OpenWalletWS.json';
import OrderDetail from './tables/OrderDetail.json';
import PointsDetails from './tables/PointsDetails.json';
import pay from './tables/pay.json';
import payOrder from './tables/pay-order.json';
import qrcode from './tables/qrcode.json';
import ReceiptPage from './tables/ReceiptPage.json';
import receipt from './tables/receipt.json';
import register from './tables/register.json';
import ShipownerAuth from './tables/ShipownerAuth.json';
import ShopDetails from './tables/ShopDetails.json';
import SignInToReceivePoints from './tables/SignInToReceivePoints.json';
import SignModal from './tables/SignModal.json';
import SubmitReimbursement from './tables/SubmitReimbursement.json';
import scene from './tables/scene.json';
import singalr from './tables/singalr.json';
import stores from './tables/stores.json';
import task from './tables/task.json';
import toast from './tables/toast.json';
import VesselAuth from './tables/VesselAuth.json';
import VideoDetail from './tables/VideoDetail.json';
import WXBindPhoe from './tables/WXBindPhoe.json';

/**
 * Texts of the screens; a key stands in one table only. The tables are those of the platform's own text set, so a text
 * stays although no screen uses it.
 */
export const uiTables = [
  VesselAuth,
  ShipownerAuth,
  OpenWalletWS,
  OpenWalletPFECG,
  OpenAccountPA,
  CreateCarData,
  BindBankPA,
  SubmitReimbursement,
  AddPersonalCard,
  IDCardRelameName,
  WXBindPhoe,
  ModifyPwd,
  Oil,
  driverAuth,
  carAuth,
  handCarAuth,
  register,
  forgetPwd,
  login,
  mine,
  IntegralShop,
  MyOrder,
  PointsDetails,
  MessageScreen,
  SignInToReceivePoints,
  OrderDetail,
  MoreShop,
  ShopDetails,
  ConfirmOrder,
  Confirmation,
  ActivityDetail,
  VideoDetail,
  BillPage,
  BillReceivablesDetails,
  ArriveLoadingPointModal,
  LoadingModal,
  ArriveStationModal,
  SignModal,
  AgainModal,
  ReceiptPage,
  car_leader,
  mineScreens,
  pay,
  qrcode,
  receipt,
  task,
  components,
  commons,
  stores,
  language,
  scene,
  singalr,
  payOrder,
  added,
  guessed,
  labels,
  camera,
];

export const hintTable = toast;

type Keys<Table> = Table extends { texts: infer Texts } ? keyof Texts : never;

/**
 * Every key that a screen may show; a key of the hints names its namespace. Those of `guessed` are left out: their
 * local words are a guess, and the platform's own text set may say something else there.
 */
export type TextKey =
  Exclude<Keys<(typeof uiTables)[number]>, Keys<typeof guessed>> | `appDriverHint:${Keys<typeof hintTable>}`;
