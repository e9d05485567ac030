import { useEffect, useRef, useState } from "react";
import type { PageSource } from "./web-page-rules";

/** HTML that changes while somebody reads it comes up anew where they were. */
export function useKeptPlace(page: PageSource) {
  const top = useRef(0);
  const html = "html" in page ? page.html : undefined;
  const [shown, setShown] = useState(html);
  useEffect(() => setShown(html && openedAt(html, top.current)), [html]);
  return {
    shown: shown === undefined ? page : { ...page, html: shown },
    scrolledTo: (now: number) => {
      top.current = now;
    },
  };
}

/** A snap point brings the page there, since it may have no scripts, and soon lets go of it. */
const openedAt = (html: string, top: number): string =>
  top > 0
    ? `${html}<style>
        @keyframes kept-place { from, to { scroll-snap-type: y mandatory } }
        html { animation: kept-place 0.5s }
      </style>
      <i style="position: absolute; top: ${Math.round(top)}px; height: 1px; scroll-snap-align: start"></i>`
    : html;
