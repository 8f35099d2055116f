import { fleetAgreementAnswers } from './agreement';
import { leaderAnswers } from './leader';
import { memberAnswers } from './member';
import { fleetVehicleAnswers } from './vehicles';

export const fleetAnswers = [...fleetAgreementAnswers, ...leaderAnswers, memberAnswers, fleetVehicleAnswers];
