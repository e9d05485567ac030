import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Problem } from "./screen-states";

interface LiveProps {
  /** As `useRpc` gives it. */
  read: { data: unknown; error: Error | null; refetch: () => unknown };
  children: ReactNode;
}

/**
 * For what is only worth seeing as it is now: when no newer answer can be had, the failure takes its place. What was typed
 * there comes back with the next answer.
 */
export function Live({ read: { data, error, refetch }, children }: LiveProps) {
  const isOld = !!error && data !== undefined;
  return (
    <>
      {isOld && <Problem error={error} retry={refetch} />}
      <View style={isOld ? styles.away : styles.there}>{children}</View>
    </>
  );
}

const styles = StyleSheet.create({
  away: { display: "none" },
  // Lays its children out as if it weren't there.
  there: { display: "contents" },
});
