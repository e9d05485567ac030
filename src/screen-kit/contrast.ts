/** Red, green and blue, 0 to 255. */
type Channels = number[];

export const BLACK: Channels = [0, 0, 0];
export const WHITE: Channels = [255, 255, 255];

/** Of "#1d4ed8", whatever follows it; nothing for a colour written otherwise. */
export const channelsOf = (colour: string): Channels | undefined =>
  /^#([0-9a-f]{2})([0-9a-f]{2})([0-9a-f]{2})/i
    .exec(colour)
    ?.slice(1)
    .map((pair) => Number.parseInt(pair, 16));

export const toHex = (channels: Channels): string =>
  `#${channels.map((channel) => channel.toString(16).padStart(2, "0")).join("")}`;

/** Part of the way to another colour. */
export const mixed = (from: Channels, to: Channels, part: number): Channels =>
  from.map((channel, index) => Math.round(channel + ((to[index] ?? 0) - channel) * part));

function lightness(channels: Channels): number {
  const [red = 0, green = 0, blue = 0] = channels.map((channel) => {
    const share = channel / 255;
    return share <= 0.03928 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** How far apart two colours are to the eye: 1 when they are the same, 21 for black on white. */
export function contrast(one: Channels, other: Channels): number {
  const [dark = 0, light = 0] = [lightness(one), lightness(other)].sort((a, b) => a - b);
  return (light + 0.05) / (dark + 0.05);
}

/** What small words need to be read, also in the sun. */
export const READABLE = 4.5;

/** The colour itself, or as much of the way to black or white as its words need on this ground. */
export function readable(ink: Channels, ground: Channels, towards: Channels): Channels {
  const steps = Array.from({ length: 20 }, (_, step) => mixed(ink, towards, step / 20));
  return steps.find((step) => contrast(step, ground) >= READABLE) ?? towards;
}
