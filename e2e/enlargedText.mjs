/**
 * Has the browser do what phones do for people who have enlarged the system's text: everything that says nothing else
 * grows by `scale`, and the app is told so. To be called before the app is loaded.
 */
export async function enlargeText(context, scale) {
  await context.route(/\.js$/, async (route) => {
    const response = await route.fetch();
    // React Native for the web knows no text size of the system, nor how far a text may grow.
    const body = (await response.text())
      .replaceAll(/\bfontScale:1\b/g, `fontScale:${scale}`)
      .replaceAll(/\bmaxFontSizeMultiplier:((?:[^,(){}]|\([^()]*\))+)/g, 'dataSet:{most:$1}');
    await route.fulfill({ response, body });
  });
  await context.addInitScript((growth) => {
    const insertRule = CSSStyleSheet.prototype.insertRule;
    CSSStyleSheet.prototype.insertRule = function insertLarger(rule, index) {
      const larger = rule.replace(
        /(font|font-size|line-height):([\d.]+)px/g,
        (_, name, size) => `${name}:${size * growth}px`,
      );
      return insertRule.call(this, larger, index);
    };
    const limit = (element) => {
      const { fontSize, lineHeight } = getComputedStyle(element);
      const share = Math.min(1, element.dataset.most / growth);
      element.style.fontSize = `${Number.parseFloat(fontSize) * share}px`;
      if (lineHeight !== 'normal') element.style.lineHeight = `${Number.parseFloat(lineHeight) * share}px`;
      delete element.dataset.most;
    };
    new MutationObserver(() => document.querySelectorAll('[data-most]').forEach(limit)).observe(document, {
      subtree: true,
      childList: true,
    });
  }, scale);
}

/** The texts in front that run off the page or over one another. */
export const findCrowdedTexts = (page) =>
  page.evaluate(() => {
    const texts = [];
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (walker.nextNode()) {
      const { data, parentElement: element } = walker.currentNode;
      // Icons are letters of their own fonts.
      if (/^[\s\p{Co}]*$/u.test(data)) continue;
      const range = document.createRange();
      range.selectNodeContents(walker.currentNode);
      let frame = element;
      while (frame.parentElement && getComputedStyle(frame).overflowY === 'visible') frame = frame.parentElement;
      const seen = frame.getBoundingClientRect();
      for (const { left, right, top, bottom } of range.getClientRects()) {
        const text = {
          data,
          element,
          left,
          right,
          height: bottom - top,
          top: Math.max(top, seen.top),
          bottom: Math.min(bottom, seen.bottom),
        };
        const middle = (Math.max(left, 0) + Math.min(right, innerWidth)) / 2;
        if (document.elementFromPoint(middle, (text.top + text.bottom) / 2) === element) texts.push(text);
      }
    }
    const runsOff = ({ element, right }) =>
      right > innerWidth + 1 && getComputedStyle(element).textOverflow !== 'ellipsis';
    const liesOn = (one, other) =>
      one.element !== other.element &&
      Math.min(one.right, other.right) - Math.max(one.left, other.left) > 2 &&
      Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top) > one.height / 2;
    return texts.flatMap((one) => [
      ...(runsOff(one) ? [`“${one.data}” runs off the page`] : []),
      ...texts.filter((other) => liesOn(one, other)).map((other) => `“${one.data}” lies on “${other.data}”`),
    ]);
  });
