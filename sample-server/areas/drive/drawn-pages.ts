import { escaped } from "../../engine/page";
import { pick } from "../../engine/pick";
import { seedOf } from "./drawn-pictures";

const INKS = ["#184E77", "#B23A48", "#1E6E56", "#3A2E5C", "#B4560F", "#0F766E", "#7A3E9D"];
const GROUNDS = ["#FFFFFF", "#FDF6E3", "#E8F1F8", "#F3EAF7", "#EAF5EC"];

/** What stands between the name and the number of a page, in a drawing 600 wide; `ink` is the page's colour. */
const MOTIFS: ((ink: string) => string)[] = [
  (ink) => `<rect x="60" y="230" width="480" height="150" rx="14" fill="${ink}"/>
    <text x="300" y="325" font-size="60" font-weight="bold" fill="#fff" text-anchor="middle">OPEN</text>`,
  (ink) => `<circle cx="300" cy="310" r="100" fill="none" stroke="${ink}" stroke-width="26"/>
    <path d="M300 240 L360 350 L240 350 Z" fill="${ink}"/>`,
  (ink) => `<path d="M90 250 H410 V200 L530 305 L410 410 V360 H90 Z" fill="${ink}"/>`,
  (ink) => `<path d="M60 210 H540 V270 L500 300 L460 270 L420 300 L380 270 L340 300 L300 270 L260 300 L220 270 L180 300
    L140 270 L100 300 L60 270 Z" fill="${ink}"/><rect x="60" y="330" width="480" height="50" fill="${ink}" opacity=".4"/>`,
];

/** A page of a sample drawing: it says which one it is, and no neighbour looks like it. Every third lies on its side. */
export function drawnPage({ _id, name }: { _id: string; name: string }, page: number, width: number): string {
  const seed = seedOf(_id) + page;
  const ink = pick(INKS, seed);
  const height = page % 3 === 0 ? 540 : 850;
  const title = name.length > 38 ? `${name.slice(0, 37)}…` : name;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${Math.round((width * height) / 600)}"
      viewBox="0 0 600 ${height}" font-family="sans-serif">
    <rect width="600" height="${height}" fill="${pick(GROUNDS, seed)}"/>
    <rect x="20" y="20" width="560" height="${height - 40}" fill="none" stroke="${ink}" stroke-dasharray="10 6"/>
    <text x="60" y="90" font-size="22" fill="#334155">${escaped(title)}</text>
    <text x="60" y="160" font-size="60" font-weight="bold" fill="${ink}">Page ${page}</text>
    ${pick(MOTIFS, seed)(ink)}
    <text x="60" y="${height - 60}" font-size="18" fill="#64748B">${page % 2 ? "Front" : "Back"} · 1200 × 800 mm · bleed 10 mm</text>
    </svg>`;
}
