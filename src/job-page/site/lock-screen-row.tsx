import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface LockScreenRowProps {
  jobId: string;
}

/** Puts today's install on the locked phone, where the phone can show it. */
export function LockScreenRow(_props: LockScreenRowProps) {
  return <SectionNotBuiltYet name="Show on Lock Screen" />;
}
