import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import type { Certificate } from "@/records/certificates";

/** The signed-in user's certificates, as `Loaded` takes them. */
export function useMyCertificates() {
  const me = useRpc("me:get");
  const list = useRpc("venueSite:inductions", me.data ? { userId: me.data.userId } : null);
  const { refetch } = me.data ? list : me;
  return {
    data: list.data,
    error: list.error ?? (me.data ? null : me.error),
    errorUpdateCount: list.errorUpdateCount + me.errorUpdateCount,
    refetch: () => refetch(),
  };
}

export async function readMyCertificates(): Promise<Certificate[]> {
  const { userId } = await readNow("me:get");
  return readNow("venueSite:inductions", { userId });
}
