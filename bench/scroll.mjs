/** Scrolls for a second, as far as twenty rows reach, and counts the frames that were not drawn. */
export const scroll = (page) =>
  page.evaluate(async () => {
    const isLong = ({ scrollHeight, clientHeight }) => scrollHeight > clientHeight + 500;
    const isList = (element) => isLong(element) && getComputedStyle(element).overflowY === 'auto';
    const list = [...document.querySelectorAll('div')].findLast(isList);
    const start = await new Promise(requestAnimationFrame);
    let frames = 0;
    let now = start;
    while (now - start < 1000) {
      now = await new Promise(requestAnimationFrame);
      frames += 1;
      list.scrollTop = (now - start) * 1.6;
    }
    return Math.max(0, Math.round(((now - start) * 60) / 1000) - frames);
  });
