interface Request {
  operationName: string;
  variables: Record<string, unknown>;
  query: string;
  headers: Record<string, string>;
}
type Reply = { data?: unknown; errors?: object[] } | Response | Error;

/**
 * For tests of `core/api` alone, which must also read what no server of ours says. Answers requests as the test writes
 * it, and gives them back in their order. Everybody else asks the stand-in server.
 */
export function fakeServer(reply: (request: Request) => Reply | Promise<Reply>) {
  const requests: Request[] = [];
  global.fetch = async (_address, init) => {
    const request = { ...JSON.parse(String(init?.body)), headers: init?.headers };
    requests.push(request);
    const answer = await reply(request);
    if (answer instanceof Error) throw answer;
    if (answer instanceof Response) return answer;
    return new Response(JSON.stringify(answer), { headers: { 'content-type': 'application/json' } });
  };
  return requests;
}

/** Waits until what is answered in process is through: turns of the event loop, since a busy machine makes any time short. */
export async function settled() {
  for (let turn = 0; turn < 20; turn++) await new Promise((resolve) => setTimeout(resolve, 1));
}
