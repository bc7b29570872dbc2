/** What may happen to a write on its way, and to the answer on the way back. */
export const troubles = [
  'refused',
  'lost on its way',
  'answer lost',
  'sent twice',
  'overtaken',
  'answered to the next person',
  'refused to the next person',
] as const;
export type Trouble = (typeof troubles)[number];

/** Why the server refuses a write that meets this trouble. */
export const refusalText = 'The office is closed.';

interface Meeting {
  /** The write that meets it: the next of this operation. */
  operation: string;
  trouble: Trouble;
  /** Makes of what was sent what a colleague sends a moment before: nearly the same. */
  vary: (variables: never) => object;
  /** Has somebody else use the phone. */
  leave: () => void;
}

/** Brings trouble to a phone's next write of one kind. */
export function meetTrouble({ operation, trouble, vary, leave }: Meeting) {
  const send = global.fetch;
  const lose = () => Promise.reject(new TypeError('fetch failed'));
  global.fetch = async (address, init) => {
    const sent = typeof init?.body === 'string' && init.body.startsWith('{') ? JSON.parse(init.body) : {};
    if (sent.operationName !== operation) return send(address, init);
    global.fetch = send;
    const refuse = () => {
      const extensions = { data: { text: refusalText, severity: 'Error' } };
      return Response.json({ errors: [{ message: refusalText, extensions }] });
    };
    switch (trouble) {
      case 'refused':
        return refuse();
      case 'refused to the next person':
        leave();
        return refuse();
      case 'answered to the next person': {
        const answer = await send(address, init);
        leave();
        return answer;
      }
      case 'lost on its way':
        return lose();
      case 'answer lost':
        await send(address, init);
        return lose();
      case 'sent twice':
        await send(address, init);
        return send(address, init);
      case 'overtaken':
        await send(address, { ...init, body: JSON.stringify({ ...sent, variables: vary(sent.variables as never) }) });
        return lose();
    }
  };
}
