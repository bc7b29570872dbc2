import { changeAnswers } from './changeAnswers.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const LENGTH = 100_000;

/** Markup that nothing closes: read carelessly, each piece would be looked for to the end of the text. */
const pieces = ['<a href="', '<a b=\'<a b="', '<', '&amp', '<!--', '</p>', '<script>', '<a b= ', '<br', '<br '];

/** A post as long as the editor lets it grow, whose markup is broken all through. */
export async function measure() {
  const { page } = await openSlowPhone('ios', { as: 'substitute' });
  const button = (name) => page.getByRole('button', { name }).last();
  let text;
  await changeAnswers(page, 'GetPostById', ({ post }) => {
    post.byId.content = text;
  });
  await button('More').click();
  await button('Bulletin Board').click();
  const times = [];
  for (const [index, piece] of pieces.entries()) {
    text = `Text ${index} ${piece.repeat(LENGTH / piece.length)}`;
    await button(/^Schools close at noon/).click();
    times.push(await untilShown(page, `Text ${index}`));
    await button('Close').click();
  }
  return [{ what: 'a long post with broken markup', value: Math.max(...times), limit: 200, unit: 'ms' }];
}

/** From the answer to the picture that shows it. */
const untilShown = (page, text) =>
  page.evaluate(async (awaited) => {
    while (!document.body.textContent.includes(awaited)) await new Promise(requestAnimationFrame);
    return performance.now() - globalThis.answeredAt;
  }, text);
