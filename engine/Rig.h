#pragma once
#include <array>
#include <map>
#include "engine/Fields.h"
#include "engine/Geometry.h"

// What happens at which time of an animation, as words with an optional "@seconds": "0 -12@.15 25@.3 8". Those without a time
// are spread evenly between their neighbours.
template <class T> struct Timeline {
	struct Key {
		float time = -1;
		T value{};
	};
	std::vector<Key> keys;
};
bool FromText(const std::string& text, Timeline<float>& out);
std::string ToText(const Timeline<float>& timeline);
bool FromText(const std::string& text, Timeline<std::string>& out);
std::string ToText(const Timeline<std::string>& timeline);

// What an animation can change about a bone. Angles are degrees with the clock, x and y are shifts from its place.
ENUM(Channel, angle, x, y, scaleX, scaleY)

// What the people of content/people have in common: bones, the pieces of a drawing that hang on them, and animations.
// Places are those of the drawings, y points down and the feet stand at 0, 0.
struct Rig {
	struct Bone {
		std::string name, parent; // parents come first
		float x = 0, y = 0;       // its joint
		float angle = 0;          // unless an animation says another one
		bool upright = false;     // moves with its parent, but doesn't turn with it
		FIELDS(name, parent, x, y, angle, upright)

		int parentIndex = -1;
	};
	// Shows one piece of its name at a time: "closed" is the piece eyes-closed, "plain" just eyes; "none" hides it.
	struct Slot {
		std::string name, bone, shows = "plain";
		// A limb is drawn hanging straight down, and bends on its way from its bone to this one. Without a joint between them it keeps
		// its length and bends forwards.
		std::string to, via;
		FIELDS(name, bone, shows, to, via)

		int boneIndex = 0, toIndex = -1, viaIndex = -1, piece = 0;
	};
	struct Animation {
		float length = 1;                                                // in seconds
		std::map<std::string, std::map<Channel, Timeline<float>>> bones; // after its last value it goes back to the first
		std::map<std::string, Timeline<std::string>> slots;              // what they show
		std::vector<std::string> front;                                  // slots that lie in front of all others
		FIELDS(length, bones, slots, front)

		struct Move {
			int bone;
			Channel channel;
			std::vector<std::array<float, 3>> keys; // time, value, slope
			float At(float time) const;
		};
		struct Show {
			int slot;
			std::vector<std::pair<float, int>> pieces; // from this time on
		};
		std::vector<Move> moves;
		std::vector<Show> shows;
		uint64_t inFront = 0; // a bit for each slot
	};
	std::vector<Bone> bones;
	std::vector<Slot> slots;
	std::map<std::string, float> sizes; // of people who aren't as high as the others
	std::map<std::string, Animation> animations;
	FIELDS(bones, slots, sizes, animations)

	struct Piece {
		std::string name, plain; // the plain one stands in for it
	};
	std::vector<Piece> pieces;

	static Rig Read(std::string_view text, const std::string& file); // throws
	int BoneIndex(std::string_view bone) const;                      // -1: it has none of that name

private:
	void Prepare();
	void Prepare(Animation& animation);
	int SlotIndex(const std::string& slot) const;
	int PieceIndex(const Slot& slot, const std::string& shows);
};
