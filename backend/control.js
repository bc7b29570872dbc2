import { assign } from './rules/jobs.js';
import { refuse } from './rules/refuse.js';
import { pressKiosk } from './rules/time.js';

const calm = { delay: 0, failures: [], losses: [], isGone: false, minVersion: '1.0.0' };

/** Brings trouble to the app that is being tried out. */
export function createControl({ identity, getDistrict, reset }) {
  const state = { ...calm };
  const { tokenSeconds } = identity;

  /** The trouble that meets an operation, which is over with it unless it lasts. */
  function meet(kind, name) {
    const trouble = state[kind].find(({ operation }) => !operation || operation === name);
    if (trouble && !trouble.isLasting) state[kind] = state[kind].filter((one) => one !== trouble);
    return trouble;
  }

  return {
    get minVersion() {
      return state.minVersion;
    },

    /**
     * @param {object} wishes
     * @param {number} [wishes.delay] milliseconds before each answer
     * @param {boolean} [wishes.gone] whether nobody answers
     * @param {{ operation?: string, isLasting?: boolean, text?: string, code?: string } | null} [wishes.fail]
     *   refuses the next operation, or the next of that name, or all of them; null ends it
     * @param {{ operation?: string, isLasting?: boolean, asPage?: boolean } | null} [wishes.lose]
     *   carries an operation out, and then loses the answer: the app gets a network error, or a gateway's page
     * @param {string} [wishes.minVersion] the oldest version of the app that may still be used
     * @param {number} [wishes.tokenSeconds] how long access tokens hold from now on
     * @param {string} [wishes.takeJob] the id of a vacancy that somebody else takes
     * @param {string} [wishes.giveJob] the email address of somebody who gets a job of today, as a substitute
     * @param {{ email: string, action: string }} [wishes.kiosk] somebody presses the clock that hangs in the school
     * @param {boolean} [wishes.reset] the district as it was at the start, and no more trouble
     */
    change(wishes) {
      if (wishes.reset) {
        reset();
        Object.assign(state, calm);
        identity.tokenSeconds = tokenSeconds;
      }
      if (wishes.delay !== undefined) state.delay = wishes.delay;
      if (wishes.gone !== undefined) state.isGone = wishes.gone;
      if (wishes.fail !== undefined) state.failures = wishes.fail ? [...state.failures, wishes.fail] : [];
      if (wishes.lose !== undefined) state.losses = wishes.lose ? [...state.losses, wishes.lose] : [];
      if (wishes.minVersion) state.minVersion = wishes.minVersion;
      if (wishes.tokenSeconds) identity.tokenSeconds = wishes.tokenSeconds;
      if (wishes.takeJob) takeJob(getDistrict(), wishes.takeJob);
      if (wishes.giveJob) giveJob(getDistrict(), wishes.giveJob);
      if (wishes.kiosk) pressKiosk(getDistrict(), wishes.kiosk.email, wishes.kiosk.action);
      return state;
    },

    async waitIfToldTo() {
      if (state.delay) await new Promise((resolve) => setTimeout(resolve, state.delay));
      if (state.isGone) throw new TypeError('fetch failed');
    },

    failIfToldTo(name) {
      const failure = meet('failures', name);
      if (failure) refuse(failure.code ?? 'ServerError', failure.text ?? 'The server could not do this.');
    },

    loseIfToldTo(name) {
      const loss = meet('losses', name);
      if (!loss) return undefined;
      if (loss.asPage) return new Response('<h1>502 Bad Gateway</h1>', { status: 502 });
      throw new TypeError('fetch failed');
    },
  };
}

function takeJob(district, vacancyId) {
  const vacancy = district.get('Vacancy', vacancyId);
  const { orgId } = vacancy;
  const somebody = district.where('OrgUser', { orgId, isReplacementEmployee: true, active: true }).at(-1);
  const openDays = vacancy.details.filter((day) => !day.assignmentId);
  assign(district, vacancy, openDays, somebody);
}

/** Employees may stand in for colleagues, too. */
function giveJob(district, email) {
  const [member] = district.where('OrgUser', { email });
  member.isReplacementEmployee = true;
  const isOfToday = ({ startDate }) => startDate === district.today;
  const vacancy = district
    .where('Vacancy', { orgId: member.orgId })
    .find(({ details }) => details.some(isOfToday) && details.every(({ assignmentId }) => !assignmentId));
  assign(district, vacancy, vacancy.details.filter(isOfToday), member);
}
