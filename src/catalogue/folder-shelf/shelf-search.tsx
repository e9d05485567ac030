import { type ComponentProps, useEffect, useState } from "react";
import { SearchField } from "@/screen-kit/lists/search-field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";

interface ShelfSearchProps extends Pick<ComponentProps<typeof SearchField>, "placeholder" | "found"> {
  /** Told what to search for, once typing pauses. It keeps its identity. */
  onSearch: (words: string) => void;
}

/** The search box of a shelf. It keeps the letters to itself, so that none of them has the long list drawn anew. */
export function ShelfSearch({ onSearch, ...field }: ShelfSearchProps) {
  const [typed, setTyped] = useState("");
  const words = useTypingPause(typed.trim());
  useEffect(() => onSearch(words), [onSearch, words]);
  return <SearchField {...field} value={typed} onChangeText={setTyped} />;
}
