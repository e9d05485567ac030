// Loading them defines the background tasks, so that the phone can ring and share its location with no screen open.
import "@/app-frame/call-ringing";
import "@/app-frame/location";
import "expo-router/entry";
import { readAhead } from "@/app-frame/read-ahead";

readAhead();
