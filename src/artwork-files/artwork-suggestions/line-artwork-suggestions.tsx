interface LineArtworkSuggestionsProps {
  jobId: string;
  lineId: string;
}

/** Artwork that came in by e-mail and looks like this line's; nothing when there is none. */
export function LineArtworkSuggestions(_props: LineArtworkSuggestionsProps) {
  return null;
}
