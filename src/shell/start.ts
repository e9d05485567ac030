// Loading them defines the background tasks, so that the phone can ring and share its location with no screen open.
import "@/app-frame/ringing/call-ringing";
import "@/app-frame/location/location";
import "expo-router/entry";
import { readAhead } from "@/app-frame/reading/read-ahead";

readAhead();
