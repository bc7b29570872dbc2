import { log } from '#/core/log';

/** A colour like "#FF5555", as transparent as it is asked for; nothing for what is no such colour. */
export function hexToRgba(hex: string, alpha = 0) {
  if (alpha < 0 || alpha > 1) log.error(`Transparency level should be between 0 and 1, got: ${alpha}`);
  const share = Math.round(Math.min(Math.max(alpha, 0), 1) * 100) / 100;
  const [, digits] = /^#?([\da-f]{6})$/i.exec(hex) ?? [];
  const bytes = digits?.match(/../g)?.map((byte) => Number.parseInt(byte, 16));
  return bytes && `rgba(${[...bytes, share].join(',')})`;
}
