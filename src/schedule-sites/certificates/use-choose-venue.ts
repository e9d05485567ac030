import { readNow } from "@/app-frame/use-rpc";
import { useChooser } from "@/screen-kit/chooser";
import type { CertificateValues } from "./certificate-values";

type Venue = CertificateValues["venue"];

const NONE = "none";

/** Asks for one of the business's venues. Gives the current one when the user backs out. */
export function useChooseVenue() {
  const choose = useChooser();
  return async (current: Venue): Promise<Venue> => {
    const venues = readNow("entities:search", { kind: "venue", limit: 200, text: "", recent: true });
    const optionsOf = (all: Awaited<typeof venues>) => [
      ...all.map(({ _id, name }) => ({ key: _id, label: name, current: _id === current?._id })),
      ...(current ? [{ key: NONE, label: "Not one venue" }] : []),
    ];
    const picked = await choose({
      title: "Which venue?",
      options: [],
      reading: { words: "Loading the venues…", options: venues.then(optionsOf) },
      search: true,
      focus: true,
      placeholder: "Find a venue",
    });
    if (picked === null) return current;
    const venue = (await venues).find(({ _id }) => _id === picked);
    return venue && { _id: venue._id, name: venue.name };
  };
}
