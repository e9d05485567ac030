/**
 * Answers with a drawn SVG in place of a photo, with the machine's name lettered on it. The
 * characters that would start a tag or an entity are dropped from the name rather than escaped,
 * since a drawing that isn't well-formed XML wouldn't show; "A&B" becomes "AB".
 */
const NOT_TEXT = /[<>&]/g;

/** A printer in a workshop, with a print on its way out. */
const drawing = (
  name: string,
) => `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="400" viewBox="0 0 600 400">
<rect width="600" height="300" fill="#dfe5ec"/><rect y="300" width="600" height="100" fill="#b4bcc6"/>
<path d="M110 245h24v110h-24zM466 245h24v110h-24zM110 335h380v10H110z" fill="#475569"/>
<rect x="70" y="120" width="460" height="130" rx="14" fill="#334155"/>
<path d="M84 120h432a14 14 0 0 1 14 14v26H70v-26a14 14 0 0 1 14-14z" fill="#64748b"/>
<rect x="150" y="185" width="300" height="12" fill="#0f172a"/><path d="M160 192h280v138H160z" fill="#fff"/>
<circle cx="235" cy="265" r="36" fill="#0891b2"/><path d="M290 240h115v14H290zM290 268h80v14h-80z" fill="#f97316"/>
<text x="92" y="147" font-family="sans-serif" font-size="17" fill="#fff">${name.replace(NOT_TEXT, "")}</text></svg>`;

export const machinePhoto = (name: string): Response =>
  new Response(drawing(name), { headers: { "content-type": "image/svg+xml" } });
