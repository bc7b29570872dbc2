interface Request {
  operationName: string;
  variables: Record<string, unknown>;
  query: string;
  headers: Record<string, string>;
}
type Reply = { data?: unknown; errors?: object[] } | Response | Error;

/** Answers the app's GraphQL requests in tests, in process; gives back the requests in their order. */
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
