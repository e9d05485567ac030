import type { Href } from "expo-router";
import { isManager, type MoreEntry } from "./more-entry";

interface MoreSection {
  key: string;
  title?: string;
  entries: MoreEntry[];
}

const contacts = (kind: "person" | "company"): Href => ({ pathname: "/contacts", params: { kind } });

export const MORE_SECTIONS: readonly MoreSection[] = [
  {
    key: "work",
    entries: [
      {
        key: "notifications",
        icon: "notifications-outline",
        title: "Notifications",
        opens: "/notifications",
        page: "notifications",
      },
      {
        key: "todos",
        icon: "checkbox-outline",
        title: "To-dos",
        opens: "/todos",
        page: "todos",
      },
      {
        key: "chats",
        icon: "chatbubble-ellipses-outline",
        title: "Chats",
        opens: "/chats",
        menu: null,
      },
      { key: "activity", icon: "pulse-outline", title: "Activity", opens: "/activity", page: "activity" },
      {
        key: "requests",
        icon: "file-tray-full-outline",
        title: "Incoming Requests",
        opens: "/requests",
        page: "requests",
      },
      { key: "installs", icon: "car-outline", title: "Installs", opens: "/installs", page: "jobs", menu: null },
      {
        key: "progress",
        icon: "analytics-outline",
        title: "Progress",
        opens: "/progress",
        page: "progress",
        show: ({ lead, runJobs }) => lead && runJobs,
      },
      {
        key: "approvals",
        icon: "checkmark-done-outline",
        title: "Approvals",
        opens: "/approvals",
        menu: null,
        show: ({ allMail }) => allMail,
      },
      { key: "equipment", icon: "hardware-chip-outline", title: "Equipment", opens: "/equipment", page: "equipment" },
      {
        key: "staff",
        icon: "navigate-circle-outline",
        title: "Staff",
        opens: "/crew",
        page: "staff",
        show: isManager,
      },
      { key: "gallery", icon: "images-outline", title: "Gallery", opens: "/gallery", page: "gallery" },
      {
        key: "analytics",
        icon: "bar-chart-outline",
        title: "Analytics",
        opens: "/analytics",
        page: "analytics",
        show: isManager,
      },
    ],
  },
  {
    key: "catalogue",
    title: "Catalogue",
    entries: [
      { key: "materials", icon: "layers-outline", title: "Materials", opens: "/materials", page: "materials" },
      { key: "products", icon: "cube-outline", title: "Products", opens: "/products", page: "products" },
      { key: "processes", icon: "git-network-outline", title: "Processes", opens: "/processes", page: "processes" },
      {
        key: "templates",
        icon: "copy-outline",
        title: "Job templates",
        opens: "/templates",
        page: "templates",
        show: ({ runJobs }) => runJobs,
      },
    ],
  },
  {
    key: "contacts",
    title: "Contacts",
    entries: [
      { key: "people", icon: "people-outline", title: "People", opens: contacts("person"), page: "people" },
      { key: "companies", icon: "business-outline", title: "Companies", opens: contacts("company"), page: "companies" },
      { key: "groups", icon: "albums-outline", title: "Groups", opens: "/groups", page: "companies", menu: null },
      { key: "venues", icon: "location-outline", title: "Venues", opens: "/venues", page: "venues" },
      { key: "vehicles", icon: "bus-outline", title: "Vehicles", opens: "/vans", page: "vans" },
      {
        key: "purchases",
        icon: "cart-outline",
        title: "Purchase Orders",
        opens: "/purchases",
        page: "purchases",
        show: ({ prices }) => prices,
      },
    ],
  },
  {
    key: "help",
    title: "Help",
    entries: [
      {
        key: "getting-started",
        icon: "compass-outline",
        title: "Getting started",
        subtitle: "The first things to do in Zovri, made for your work",
        opens: "/getting-started",
      },
      {
        key: "guides",
        icon: "school-outline",
        title: "Guides",
        subtitle: "How to do things in Zovri, step by step, with short films",
        opens: "/guides",
      },
      {
        key: "whats-new",
        icon: "sparkles-outline",
        title: "What's new",
        subtitle: "What changed in Zovri for you, a week at a time",
        opens: "/whats-new",
      },
    ],
  },
];
