// Loading it defines the background task, so that the phone can share its location with no screen open.
import "@/app-frame/location";
import "expo-router/entry";
import { readAhead } from "@/app-frame/read-ahead";

readAhead();
