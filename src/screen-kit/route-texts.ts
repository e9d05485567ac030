/**
 * Route parameters that come out as they went in. The router decodes what it hands to a screen once more than it has
 * encoded it, so that a "%20" in a typed text or a link would arrive as a blank.
 */
export const routeTexts = <Texts extends Record<string, string>>(texts: Texts): Texts =>
  Object.fromEntries(Object.entries(texts).map(([name, text]) => [name, encodeURIComponent(text)])) as Texts;
