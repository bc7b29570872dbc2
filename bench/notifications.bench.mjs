import { median } from './median.mjs';
import { scroll } from './scroll.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const ROUNDS = 5;

/** The list of notifications of somebody who has read none for a year. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const lost = { few: [], many: [] };
    const marks = [];
    // One phone at a time: the next one closes it.
    const few = await openList(look, 30);
    while (lost.few.length < ROUNDS) lost.few.push(await scroll(few));
    const many = await openList(look, 1000);
    while (lost.many.length < ROUNDS) {
      lost.many.push(await scroll(many));
      marks.push(await mark(many));
    }
    rows.push(
      { what: `marking one of 1,000 notifications (${look})`, value: median(marks), limit: 50, unit: 'ms' },
      {
        what: `scrolling them for a second (${look})`,
        value: median(lost.many),
        limit: median(lost.few) + 1,
        unit: 'frames lost',
      },
    );
  }
  return rows;
}

async function openList(look, count) {
  const { page } = await openSlowPhone(look, { as: 'substitute' });
  // In the page, since a request that the test intercepts holds up the frame after a press.
  await page.evaluate((wanted) => {
    const ask = globalThis.fetch;
    globalThis.fetch = async (address, request) => {
      const answer = await ask(address, request);
      if (!String(request?.body).includes('GetNotifications')) return answer;
      const { data } = await answer.json();
      const { paged } = data.inAppNotification;
      const [first] = paged.results;
      const copy = (index) => ({ ...first, id: `${index}`, content: `Message ${index}`, isLinkable: false });
      paged.results = Array.from({ length: wanted }, (_, index) => copy(index));
      return Response.json({ data });
    };
  }, count);
  const bell = look === 'ios' ? page.getByRole('tab', { name: /^Notifications/ }) : page.getByLabel(/^Notifications/);
  await bell.last().click();
  await page.getByText('Message 1', { exact: true }).waitFor();
  await page.waitForTimeout(2000);
  return page;
}

/** From a press on the first row to the frame in which it has paled. */
async function mark(page) {
  const time = await page.evaluate(async () => {
    for (const list of document.querySelectorAll('div')) list.scrollTop = 0;
    await new Promise((resolve) => setTimeout(resolve, 1000));
    const text = [...document.querySelectorAll('[role=button] div')].find(({ textContent }) =>
      /^Message \d+$/.test(textContent),
    );
    const start = performance.now();
    text.click();
    while (getComputedStyle(text).opacity === '1') await new Promise(requestAnimationFrame);
    return performance.now() - start;
  });
  // The list is read again.
  await page.waitForTimeout(1500);
  return time;
}
