import { useEffect, useState } from "react";
import { AccessibilityInfo } from "react-native";

/** Whether things should stand still: the phone asks for less motion, or hasn't said yet. */
export function useLessMotion(): boolean {
  const [isLess, setLess] = useState(true);
  useEffect(() => {
    const watching = AccessibilityInfo.addEventListener("reduceMotionChanged", setLess);
    AccessibilityInfo.isReduceMotionEnabled().then(setLess, () => {});
    return () => watching.remove();
  }, []);
  return isLess;
}
