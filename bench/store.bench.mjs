/*
 * Times two small operations in loops that run wholly inside the page, so the driver's round trips
 * do not count. The idle dispatch comes first, because the permission check then replaces the
 * signed-in user's access with a far larger one.
 */
import { openSlowPhone } from './slowPhone.mjs';

/** What every tap and every menu row costs while somebody is signed in. */
export async function measure() {
  const { page } = await openSlowPhone('ios', { as: 'administrator' });

  const [dispatchMs, checkMs] = await page.evaluate(() => {
    const { store, selectCanDo } = globalThis.velmora;
    // A tenth of the count runs untimed first, 200 steps for 2000, so that the engine has warmed
    // up; the result is the average per step in milliseconds.
    const time = (count, step) => {
      for (let warmUp = 0; warmUp < count / 10; warmUp += 1) step();
      const started = performance.now();
      for (let done = 0; done < count; done += 1) step();
      return (performance.now() - started) / count;
    };
    const dispatchMs = time(2000, () => store.dispatch({ type: 'idle' }));

    // The most that anybody can hold: every permission in every role, in twenty organisations.
    const permissions = Array.from({ length: 256 }, (_, index) => `PERMISSION_${index}`);
    const permissionsByRole = ['admin', 'employee', 'substitute'].map((role) => ({
      role,
      permissions,
      permissionRestrictions: [],
    }));
    const permissionsByOrg = Array.from({ length: 20 }, (_, orgId) => ({
      orgId: String(orgId),
      permissions,
      permissionsByRole,
    }));
    store.dispatch({ type: 'UPDATE_USER_ACCESS_ACTION', payload: { permissionsByOrg, isSysAdmin: false } });
    // Asks for the last of 256 permissions in the last of 20 organisations, the farthest way for a
    // search that starts at the front.
    return [dispatchMs, time(100_000, () => selectCanDo(store.getState())(['PERMISSION_255'], '19'))];
  });

  return [
    { what: 'a dispatch that changes nothing', value: dispatchMs, limit: 0.5, unit: 'ms' },
    { what: 'a permission check', value: checkMs * 1000, limit: 5, unit: 'µs' },
  ];
}
