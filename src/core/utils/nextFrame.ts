/** Resolves once what was just pressed has shown its answer: work that would hold the answer up begins after it. */
export const nextFrame = () => new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
