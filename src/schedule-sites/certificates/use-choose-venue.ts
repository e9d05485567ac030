import { readNow } from "@/app-frame/reading/use-rpc";
import { useChooser } from "@/screen-kit/choosing/chooser";
import type { AnswerOf } from "@/server-calls/all-calls";
import type { CertificateValues } from "./certificate-values";

type Venue = CertificateValues["venue"];

const NONE = "none";

/** Asks for one of the business's venues. Gives the current one when the user backs out. */
export function useChooseVenue() {
  const choose = useChooser();
  return async (current: Venue): Promise<Venue> => {
    let venues: AnswerOf<"entities:search"> = [];
    const options = async () => {
      venues = await readNow("entities:search", { kind: "venue", limit: 200, text: "", recent: true });
      return [
        ...venues.map(({ _id, name }) => ({ key: _id, label: name, current: _id === current?._id })),
        ...(current ? [{ key: NONE, label: "Not one venue" }] : []),
      ];
    };
    const picked = await choose({
      title: "Which venue?",
      options: [],
      reading: { words: "Loading the venues…", options },
      search: true,
      focus: true,
      placeholder: "Find a venue",
    });
    if (picked === null) return current;
    const venue = venues.find(({ _id }) => _id === picked);
    return venue && { _id: venue._id, name: venue.name };
  };
}
