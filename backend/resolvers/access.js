/*
 * Answers queries about a user and the memberships that user holds, and lets people change their
 * own profile. Login data such as email, phone and devices lives in the User record, while roles,
 * positions and pools hang on the membership, which finds its user through userOf. Administrator,
 * Employee and Substitute are one membership record seen through different types, and share their
 * permission fields through role. Changes of name, email and avatar pass through ownUser, which
 * checks identity and version before anything is written.
 */
import { toUtc } from '../district/calendar.js';
import { createChance } from '../district/chance.js';
import { fileAddress } from '../files.js';
import { balancesOf, schoolYearAt } from '../rules/balances.js';
import { isQualified, membershipsOf } from '../rules/jobs.js';
import { checkVersion, refuse } from '../rules/refuse.js';
import { administratorOf } from '../rules/rights.js';
import { positionsOf } from '../rules/schedule.js';

/**
 * Ten digits such as 5551234567 become (555) 123-4567. Shorter text comes back as it is, since the
 * pattern finds nothing, and a missing number gives null.
 */
const formatPhone = (digits) => digits?.replace(/(\d{3})(\d{3})(\d{4})/, '($1) $2-$3') ?? null;
const addressOf = (file, _, { origin }) => fileAddress(origin, file);
const userOf = ({ district }, { userId }) => district.get('User', userId);

/** What the three roles of a membership have in common. */
const role = (setField) => {
  const permissionSet = (member, _, { district }) => district.get('PermissionSet', member[setField]);
  return {
    permissionSet,
    permissions: (...args) => permissionSet(...args).permissions,
    permissionRestrictions: () => [],
    comments: (member, _, { district }) => district.where('Comment', { employeeId: member.id }),
  };
};

/**
 * A member keeps bare endorsement ids. The id of the result joins the member's id and the
 * endorsement's, and createdUtc is the member's own, as the link carries no time of its own.
 */
const endorsements = (member, _, { district }) =>
  member.endorsementIds.map((id) => ({
    id: `${member.id}${id}`,
    endorsement: district.get('Endorsement', id),
    expirationDate: null,
    createdUtc: member.createdUtc,
  }));

/** The pools of one kind on which an employee keeps substitutes. */
const pool =
  (replacementPoolType) =>
  (employee, _, { district }) =>
    district.where('ReplacementPoolMember', { ownerId: employee.id, replacementPoolType });
const poolEmployees = (type) => (employee, _, context) =>
  pool(type)(employee, _, context).map((member) => context.district.get('Employee', member.employeeId));

export const access = {
  UserAccessQueries: {
    me: (_, __, { user, actualUser }) => ({
      id: user.id,
      isSystemAdministrator: user.isSystemAdministrator,
      user,
      actualUser,
    }),
  },
  UserQueries: { byId: (_, { id }, { district }) => district.get('User', id) },
  UserMutations: {
    update(_, { user: { id, rowVersion, preferences, ...values } }, context) {
      const user = ownUser(context, id, rowVersion);
      // Preferences are merged one level deep: with a at 1 and b at 2 stored, an input of b at 3
      // gives a at 1 and b at 3. Without the merge, sending one preference would wipe the others.
      context.district.change(user, { ...values, preferences: { ...user.preferences, ...preferences } });
      // Taken from user rather than from the input, so an update without names still copies the
      // present ones. This relies on change writing into user itself.
      const { firstName, lastName } = user;
      for (const member of membershipsOf(context.district, user)) {
        context.district.change(member, { firstName, lastName });
      }
      return user;
    },
    changeLoginEmail(_, { loginEmailChange: { id, rowVersion, loginEmail } }, context) {
      const user = ownUser(context, id, rowVersion);
      // The user is left out by identity, so sending one's present address again is no clash. That
      // needs context.user to be the stored object itself.
      const isTaken = context.district.all('User').some((other) => other !== user && other.loginEmail === loginEmail);
      if (isTaken || !/^\S+@\S+\.\S+$/.test(loginEmail)) refuse('InvalidEmail', 'This email address can not be used.');
      return context.district.change(user, { loginEmail });
    },
    resetPassword(_, { userInfo: { id, orgId } }, context) {
      if (id !== context.user.id) administratorOf(context, orgId);
      return context.district.get('User', id) ?? refuse('NotFound', 'There is no such user.');
    },
    removeAvatar(_, { userId }, context) {
      context.district.change(ownUser(context, userId), { avatarId: null });
      return true;
    },
    attemptAppRating: (_, __, { district, user }) =>
      district.change(user, { lastAppRatingAttemptUtc: toUtc(district.now()) }),
    registerUserDevice(_, { userDevice }, { district, user }) {
      if (userDevice.userId !== user.id) refuse('NotAllowed', 'A phone is registered for its own user only.');
      // Dropping the row with the same deviceId first means that registering a phone again
      // replaces it instead of listing it twice.
      const others = user.mobileDevices.filter(({ deviceId }) => deviceId !== userDevice.deviceId);
      const device = { id: district.newId('UserDevice'), ...userDevice };
      user.mobileDevices = [...others, device];
      return device;
    },
    deleteUserDevice(_, { userDevice }, { district }) {
      const user = district.get('User', userDevice.userId);
      user.mobileDevices = user.mobileDevices.filter(({ deviceId }) => deviceId !== userDevice.deviceId);
      return true;
    },
    sendTroubleshootTestNotification: (_, __, { user }) => user.mobileDevices.length > 0,
  },
  User: {
    formattedPhone: (user) => formatPhone(user.phone),
    orgUsers: (user, _, { district }) => membershipsOf(district, user),
  },
  OrgUser: {
    avatar: (member, _, context) => context.district.get('FileUpload', userOf(context, member).avatarId) ?? null,
    loginEmail: (member, _, context) => userOf(context, member).loginEmail,
    phoneNumber: (member, _, context) => userOf(context, member).phone,
    formattedPhone: (member, _, context) => formatPhone(userOf(context, member).phone),
    // A role is the member itself when its flag is set, else null, so all three share one id.
    administrator: (member) => (member.isAdmin ? member : null),
    employee: (member) => (member.isEmployee ? member : null),
    substitute: (member) => (member.isReplacementEmployee ? member : null),
    relatedOrganizations: (member, _, { district }) =>
      membershipsOf(district, { id: member.userId })
        .filter(({ orgId }) => orgId !== member.orgId)
        .map(({ orgId }) => district.get('Organization', orgId)),
  },
  Administrator: {
    ...role('administratorSetId'),
    // With the district-wide set the flag says it all, and locationIds stays empty. Otherwise a
    // member with schoolIds 3 and 5 gets false, those two ids, and the organisation's locations
    // with these ids. Position types are not narrowed in either case.
    accessControl(member, _, { district }) {
      const { orgId } = member;
      // The scope hangs on the set's name, so renaming that set would narrow its members to their
      // schoolIds.
      const isEverywhere = district.get('PermissionSet', member.administratorSetId).name === 'District administration';
      const locationIds = isEverywhere ? [] : member.schoolIds;
      return {
        allLocationIdsInScope: isEverywhere,
        locationIds,
        allPositionTypeIdsInScope: true,
        derivedAdminLocations: district
          .where('Location', { orgId })
          .filter(({ id }) => isEverywhere || locationIds.includes(id)),
        derivedAdminPositionTypes: district.where('PositionType', { orgId }),
      };
    },
  },
  Employee: {
    ...role('employeeSetId'),
    // access is still being built when this object is read, so access.OrgUser may be touched only
    // inside a function that runs later.
    avatar: (...args) => access.OrgUser.avatar(...args),
    formattedPhone: (...args) => access.OrgUser.formattedPhone(...args),
    locations: (member, _, { district }) =>
      [...new Set(positionsOf(district, member).flatMap(({ locationIds }) => locationIds))].map((id) =>
        district.get('Location', id),
      ),
    currentPositions: (member, _, { district }) => positionsOf(district, member),
    effectivePositions: (member, { fromDate, toDate }, { district }) => positionsOf(district, member, fromDate, toDate),
    absenceReasonBalances: (member, _, { district }) =>
      balancesOf(district, member, schoolYearAt(district, member.orgId, district.today)),
    endorsements,
    infoProfile: (member) => ({
      id: member.id,
      employee: member,
      welcomeMessage: `<p>Thank you for taking my class! Everything you need lies on the desk. ${member.firstName}</p>`,
      policies: '<p>Homework is collected on <b>Fridays</b>.</p>',
      infoProfileFaqs: [{ question: 'Who can help me?', answer: 'The colleague next door, at any time.' }],
      mapFileUploadId: null,
    }),
    substitutePreferences: (member) => member,
  },
  SubstitutePreferences: {
    favoriteSubstituteMembers: pool('FAVORITE'),
    blockedSubstituteMembers: pool('BLOCKED'),
    favoriteSubstitutes: poolEmployees('FAVORITE'),
    blockedSubstitutes: poolEmployees('BLOCKED'),
  },
  Substitute: {
    ...role('substituteSetId'),
    attributes: endorsements,
    // The organisation must have a pay cycle, since the id of the first is read without a
    // fallback. The remaining settings are the same for all substitutes.
    substituteSetting: (member, _, { district }) => ({
      id: member.id,
      timeSetting: {
        id: member.id,
        payCycleId: district.where('PayCycle', { orgId: member.orgId })[0].id,
        timeIsTracked: true,
        canViewTimeSheets: true,
        canEditTimeSheets: true,
        canUseAppClock: true,
        canUseKioskClock: true,
        allowMultipleBreaks: true,
        autoFillTimesheet: 'BY_DAY',
        correctedTimeEntryMode: 'ALLOWED_NO_COMMENT_REQUIRED',
      },
    }),
    qualifiedPositionTypes: (member, _, { district }) =>
      district.where('PositionType', { orgId: member.orgId }).filter((type) => isQualified(member, type)),
    substituteLocationPreferences: (member, _, { district }) =>
      district.where('SubstituteLocationPreference', { orgUserId: member.id }),
    substitutePoolMembership(member, _, { district }) {
      const owners = (replacementPoolType) =>
        district
          .where('ReplacementPoolMember', { employeeId: member.id, replacementPoolType })
          .map(({ ownerId }) => district.get('Employee', ownerId));
      // These memberships are drawn, not stored. Every row of the type gets its own draw, keyed by
      // pool name, member id and row id, with share as the chance, 0.2 being one in five.
      const some = (type, pool, share) =>
        district
          .where(type, { orgId: member.orgId })
          .filter(({ id }) => createChance(pool, member.id, id).happens(share));
      return {
        favoriteForEmployees: owners('FAVORITE'),
        blockedFromEmployees: owners('BLOCKED'),
        favoriteForPositionTypes: some('PositionType', 'favourite', 0.2),
        blockedFromPositionTypes: some('PositionType', 'blocked', 0.1),
        favoriteForLocationGroups: some('LocationGroup', 'favourite', 0.5),
        blockedFromLocationGroups: some('LocationGroup', 'blocked', 0.1),
        favoriteForLocations: some('Location', 'favourite', 0.3),
        blockedFromLocations: some('Location', 'blocked', 0.1),
        autoAssignToLocations: some('Location', 'automatic', 0.1),
      };
    },
  },
  FileUpload: {
    originalFileDownloadUrl: addressOf,
    originalFileDownloadUrlSas: addressOf,
    thumbnailDownloadUrl: addressOf,
  },
};

/**
 * Asks for identity before version, so a stranger's id is refused before its record is looked at.
 * Callers rely on refuse and checkVersion throwing, because user is returned right after and then
 * written to.
 */
function ownUser({ district, user }, id, rowVersion) {
  if (id !== user.id) refuse('NotAllowed', 'People change their own profile only.');
  checkVersion(district.get('User', id), rowVersion);
  return user;
}
