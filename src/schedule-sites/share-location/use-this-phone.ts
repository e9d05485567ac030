import { useEffect, useState } from "react";
import { sharingHere } from "@/app-frame/location/location";
import { refreshReads } from "@/app-frame/reading/query-cache";
import type { SharingStatus } from "@/records/location";

/** The id under which this phone shares: null while it doesn't, undefined until that is known. */
export function useThisPhone(mine?: SharingStatus) {
  const [phone, setPhone] = useState<string | null>();
  useEffect(() => {
    // Whatever the server tells anew may have come about on this phone.
    if (mine) sharingHere().then(setPhone);
  }, [mine]);
  return {
    phone,
    /** For after a change, also one that failed: this phone may have stopped before the server could hear of it. */
    async askAnew() {
      await refreshReads();
      setPhone(await sharingHere());
    },
  };
}
