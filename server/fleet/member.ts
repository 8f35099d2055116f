/** A driver's way into a fleet and out of it. */
import { DriverTeamServiceProxy } from '@/net/proxies/drivers';
import { type Driver, roleId } from '../account/records';
import { answer } from '../answer';
import { holds, page, paging } from '../lists';
import { given } from '../needs';
import { Fault, found, invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { hasJoined, membershipIn, teamId } from './records';

const obstacles = {
  auditing: '您已申请该车队，请等待车队长审核',
  audited: '您已加入该车队',
  quiting: '您正在解除与该车队的关系',
  auditReject: '',
};

export const memberAnswers = answer(DriverTeamServiceProxy)({
  isApplyTeamDriver: ({ driver }) => driver.memberships.some(hasJoined),
  getAddTeamCount: {
    needs: { driverId: given },
    reply: ({ driver, query }) => himself(driver, query.driverId).memberships.filter(hasJoined).length,
  },

  getAppDriverTeamList: {
    needs: { 'Condition.AuditState': 'audited', ...paging },
    reply({ state, query }) {
      const fleets = leaders(state)
        .filter(({ phone, user }) => holds(query['Condition.SearchKey'], user.personName, phone))
        .map(({ phone, user, papers }) => ({
          id: teamId(phone),
          name: user.personName,
          headUrl: user.headPicture,
          drivinglicenceType: papers?.drivinglicenceType ?? '',
          loginAccountName: phone,
          socre: user.score,
        }));
      return page(fleets, query);
    },
  },
  isExitDriverApplyTeam: {
    needs: { driverTeamId: given },
    reply: ({ driver, query }) => obstacle(driver, query.driverTeamId),
  },
  applyDriverTeam: {
    needs: { driverTeamId: given, driverTeamOrgCode: '', driverTeamUserCode: '', isSignAgreement: [true, false] },
    reply({ state, driver, body: { driverTeamId, agreementUrlId, isSignAgreement, isEntrustAgreement } }) {
      const { business, collectionProof } = state.settings;
      const leader = found(leaders(state).find(({ phone }) => teamId(phone) === driverTeamId)).phone;
      const reason = obstacle(driver, driverTeamId);
      if (reason) throw refused(reason);
      if (business.IsOnlyOneDriverTeam === '1' && driver.memberships.some(hasJoined)) throw refused('只能加入一个车队');
      const needsProof = !isSignAgreement || collectionProof === 'required' || business.Fundcollection === '1';
      if (agreementUrlId ? !state.files.has(agreementUrlId) : needsProof)
        throw invalid('AgreementUrlId', '缺少资金代收证明材料');
      if (isEntrustAgreement && !driver.wallet.hasEntrusted)
        throw new Fault(400, 'The driver has signed no entrusting');
      driver.memberships = [
        { leader, auditState: 'auditing', isCollection: false, agreementUrlId },
        ...driver.memberships.filter((other) => other.leader !== leader),
      ];
      state.hub.push(leader, { method: 'Auth.AuditingInDriverTeam' });
    },
  },

  getDrverTeamList: {
    needs: { 'Condition.AuditState': ['audited', 'auditing', 'quiting'], ...paging },
    reply({ state, driver, query }) {
      const fleets = driver.memberships
        .filter(({ auditState }) => auditState === query['Condition.AuditState'])
        .map(({ leader, isCollection }) => {
          const { user } = found(state.driverWithPhone(leader));
          return {
            id: `${teamId(leader)}-${driver.phone}`,
            driverTeamId: teamId(leader),
            driverId: driver.user.personID,
            name: user.personName,
            accountName: leader,
            headUrl: user.headPicture,
            isCollection,
          };
        });
      return page(fleets, query);
    },
  },
  insertDriverCollection: {
    needs: { driverId: given, driverTeamId: given, statu: [true, false] },
    reply({ driver, body }) {
      const chosen = found(membershipIn(himself(driver, body.driverId), body.driverTeamId));
      if (!hasJoined(chosen)) throw refused('您尚未加入该车队');
      if (body.statu) for (const other of driver.memberships) other.isCollection = false;
      chosen.isCollection = body.statu;
    },
  },
  unbindDriverTeamByDriver: {
    needs: { driverId: given, driverTeamId: given, quitRemark: given },
    reply({ driver, body: { driverId, driverTeamId, quitRemark } }) {
      const membership = found(membershipIn(himself(driver, driverId), driverTeamId));
      if (!quitRemark) throw invalid('QuitRemark', '解除理由不能为空');
      if (membership.auditState !== 'audited') throw refused('当前不能申请解除');
      Object.assign(membership, { auditState: 'quiting', quitRemark });
    },
  },
});

const leaders = (state: PlatformState) => state.drivers.filter(({ fleet }) => fleet?.auditState === 'audited');

const himself = (driver: Driver, driverId: string) => found(roleId(driver) === driverId ? driver : undefined);

/** Why he may not apply to this fleet; the empty text when he may. */
function obstacle(driver: Driver, driverTeamId: string) {
  if (!driver.papers) return '请先完成司机认证';
  if (driver.fleet && driver.fleet.auditState !== 'auditReject') return '车队长不能加入其他车队';
  const membership = membershipIn(driver, driverTeamId);
  return membership ? obstacles[membership.auditState] : '';
}
