import "expo-router/entry";
import { readAhead } from "@/app-frame/read-ahead";

readAhead();
