import type { Backend } from './startPhone';

/** Has the phone be so many hours ahead of the school's clocks, though the stand-in server has its zone. */
export function movePhone(backend: Backend, hours: number) {
  const { fetch } = backend;
  const move = (text: string) => new Date(Date.parse(text) + hours * 3_600_000).toISOString();
  backend.fetch = async (address, init) => {
    const answer = await fetch(address, init);
    const text = await answer.text();
    return new Response(
      text.replace(/("startTimeUtc":")([^"]+)/g, (_found, name, time) => name + move(time)),
      answer,
    );
  };
}
