/**
 * Changes what the server answers to one operation. The page knows then when it asked last and when it had the answer:
 * what lies between isn't the phone's time.
 */
export async function changeAnswers(page, operation, change) {
  await page.route('**/graphql', async (route) => {
    if (route.request().postDataJSON().operationName !== operation) return route.fallback();
    const answer = await (await route.fetch()).json();
    await change(answer.data);
    return route.fulfill({ json: answer });
  });
  await page.evaluate((name) => {
    const ask = globalThis.fetch;
    globalThis.fetch = async (address, request) => {
      if (!String(request?.body).includes(name)) return ask(address, request);
      globalThis.askedAt = performance.now();
      const answer = await ask(address, request);
      const text = await answer.text();
      answer.text = async () => text;
      globalThis.answeredAt = performance.now();
      return answer;
    };
  }, operation);
}
