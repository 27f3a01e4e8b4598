// What the bus says in the decorating scene; each names the item it is about.
#pragma once

struct DecorateChangeEvent {
	int id = 0;
	int indexUse = 0; // the look that is tried on, from 0
};
struct DecorateCancelEvent {
	int id = 0;
};
struct DecorateSaveItem {
	int id = 0;
};
struct DecorateSaveItemFirstTime {
	int id = 0;
};
struct DecorateDoItemEvent {
	int id = 0;
};
struct DecorateFocusLoadSceneItem {
	int id = 0;
};
struct DecoratePointerDownEvent {
	int id = 0;
};
struct DecoratePointerUpEvent {
	int id = 0;
};
