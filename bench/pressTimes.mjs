/** Has the page note how long each press waits for its answer: the next picture, drawn when all its work is done. */
export const notePresses = (page) =>
  page.evaluate(() => {
    globalThis.answers = [];
    const note = (entries) => globalThis.answers.push(...entries.getEntries().map(({ duration }) => duration));
    new PerformanceObserver(note).observe({ type: 'event', durationThreshold: 16 });
  });

export async function timePress(page, target) {
  // What the press before has opened comes to rest.
  await page.waitForTimeout(1500);
  const { x, y, width, height } = await target.boundingBox();
  await page.evaluate(() => globalThis.answers.splice(0));
  // The driver's own way to click first looks the page over, which would count as the app's work.
  await page.mouse.click(x + width / 2, y + height / 2);
  await page.waitForTimeout(500);
  return page.evaluate(() => Math.max(0, ...globalThis.answers));
}

/** The same for what comes with the release alone: a finger has rested on the target before. */
export async function timeRelease(page, target) {
  await page.waitForTimeout(1000);
  const { x, y, width, height } = await target.boundingBox();
  await page.mouse.move(x + width / 2, y + height / 2);
  await page.mouse.down();
  await page.waitForTimeout(100);
  await page.evaluate(() => globalThis.answers.splice(0));
  await page.mouse.up();
  await page.waitForTimeout(500);
  return page.evaluate(() => Math.max(0, ...globalThis.answers));
}
