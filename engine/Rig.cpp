/*
 * Turns the text of a rig into tables that can be played without looking up names. Rig::Read fills
 * the fields from JSON, then Prepare replaces the names of bones, slots and pieces by indexes and
 * works through the animations. There Spread first gives every timeline its missing times; those
 * of bones then become curves in Smooth, which Move::At evaluates, and those of slots become lists
 * of pieces with their starting times. A name that doesn't exist or times that fall throw.
 */
#include "engine/Rig.h"
#include <charconv>
#include <cmath>

// ---- timelines as text

static bool ReadKey(std::string_view word, float& value) {
	auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
	return error == std::errc() && end == word.data() + word.size();
}
static bool ReadKey(std::string_view word, std::string& value) {
	value = word;
	return !word.empty();
}
// Cuts each word at its first @: "-12@.15" is the value -12 at .15, while "8" keeps the time -1,
// which stands for none. False for a text without words, as Spread and Smooth need at least one
// key. After a failure the keys read so far remain.
template <class T> static bool Read(std::string_view text, std::vector<typename Timeline<T>::Key>& keys) {
	keys.clear();
	while (true) {
		text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
		if (text.empty()) return !keys.empty();
		std::string_view word = text.substr(0, text.find(' '));
		text.remove_prefix(word.size());
		auto& key = keys.emplace_back();
		size_t at = word.find('@');
		if (at != word.npos && !ReadKey(word.substr(at + 1), key.time)) return false;
		if (!ReadKey(word.substr(0, at), key.value)) return false;
	}
}
static std::string Short(float value) {
	char text[32];
	return {text, std::to_chars(text, text + sizeof text, value).ptr};
}
static const std::string& Short(const std::string& value) { return value; }
template <class T> static std::string Write(const Timeline<T>& timeline) {
	std::string text;
	for (auto& key : timeline.keys)
		text += (text.empty() ? "" : " ") + Short(key.value) + (key.time < 0 ? "" : "@" + Short(key.time));
	return text;
}
bool FromText(const std::string& text, Timeline<float>& out) { return Read<float>(text, out.keys); }
std::string ToText(const Timeline<float>& timeline) { return Write(timeline); }
bool FromText(const std::string& text, Timeline<std::string>& out) { return Read<std::string>(text, out.keys); }
std::string ToText(const Timeline<std::string>& timeline) { return Write(timeline); }

// Gives times to the keys that have none.
template <class T> static void Spread(std::vector<typename Timeline<T>::Key>& keys, float length) {
	// With a length of .6, "0 -12@.15 25@.3 8" gets 0 for its first key and .45 for its last: the
	// end of the animation counts as one more key, and 8 lies halfway to it. So a time beyond the
	// length throws too, while equal times pass.
	if (keys[0].time < 0) keys[0].time = 0;
	for (size_t last = 0, next = 1; next <= keys.size(); ++next) {
		float until = next < keys.size() ? keys[next].time : length;
		if (until < 0) continue;
		if (until < keys[last].time) throw std::runtime_error("the times don't rise");
		for (size_t i = last + 1; i < next; ++i)
			keys[i].time =
				keys[last].time + (until - keys[last].time) * static_cast<float>(i - last) / static_cast<float>(next - last);
		last = next;
	}
}

// ---- movement

// The curve runs through all values, rests at its peaks and never swings beyond them: what an animator writes is what shows.
static float SlopeBetween(float before, float after) { return before * after <= 0 ? 0 : 2 * before * after / (before + after); }
static std::vector<std::array<float, 3>> Smooth(const std::vector<Timeline<float>::Key>& keys, float length) {
	std::vector<std::array<float, 3>> curve;
	// The last key one length earlier and the first one length later close the cycle, so that the
	// curve covers all from 0 to length.
	if (keys[0].time > 0) curve.push_back({keys.back().time - length, keys.back().value, 0});
	for (auto& key : keys) curve.push_back({key.time, key.value, 0});
	if (keys.back().time < length) curve.push_back({keys[0].time + length, keys[0].value, 0});
	size_t last = curve.size() - 1;
	auto rise = [&](size_t i) {
		float time = curve[i + 1][0] - curve[i][0];
		// Two keys at the same time are a jump: a rise of 0 avoids dividing by zero and lets the
		// curve rest on both sides.
		return time > 0 ? (curve[i + 1][1] - curve[i][1]) / time : 0;
	};
	// The harmonic mean leans to the flatter side: rises of 1 and 3 give a slope of 1.5.
	for (size_t i = 1; i < last; ++i) curve[i][2] = SlopeBetween(rise(i - 1), rise(i));
	// With a first key at 0, both ends are the same moment of the cycle. If their values agree,
	// they share one slope and the movement repeats without a jerk; otherwise they keep 0.
	if (last > 0 && curve[last][1] == curve[0][1]) curve[0][2] = curve[last][2] = SlopeBetween(rise(last - 1), rise(0));
	return curve;
}

// A cubic Hermite curve: from 0 to 10 with slopes of 0, it is at about 1.6 after a quarter of the
// span and at 5 after half. The time isn't wrapped: outside the keys the nearest end's value
// holds.
float Rig::Animation::Move::At(float time) const {
	size_t next = 0;
	while (next < keys.size() && keys[next][0] <= time) ++next;
	if (next == 0) return keys[0][1];
	auto& a = keys[next - 1];
	if (next == keys.size()) return a[1];
	auto& b = keys[next];
	float span = b[0] - a[0], t = (time - a[0]) / span, rest = 1 - t;
	return rest * rest * ((1 + 2 * t) * a[1] + t * span * a[2]) + t * t * ((3 - 2 * t) * b[1] - rest * span * b[2]);
}

// ---- reading a rig

Rig Rig::Read(std::string_view text, const std::string& file) {
	Rig rig;
	FromJson(text, rig, file);
	try {
		rig.Prepare();
	} catch (const std::exception& e) { throw std::runtime_error(file + ": " + e.what()); }
	return rig;
}

int Rig::BoneIndex(std::string_view bone) const {
	for (size_t i = 0; i < bones.size(); ++i)
		if (bones[i].name == bone) return static_cast<int>(i);
	return -1;
}
int Rig::SlotIndex(const std::string& slot) const {
	for (size_t i = 0; i < slots.size(); ++i)
		if (slots[i].name == slot) return static_cast<int>(i);
	throw std::runtime_error("there is no slot " + slot);
}
// The slot eyes showing "closed" gives the piece eyes-closed, with eyes as its plain one. Pieces
// are only appended, and a known name gets its old index, so indexes handed out earlier stay
// valid.
int Rig::PieceIndex(const Slot& slot, const std::string& shows) {
	if (shows == "none") return -1;
	std::string name = shows == "plain" ? slot.name : slot.name + "-" + shows;
	for (size_t i = 0; i < pieces.size(); ++i)
		if (pieces[i].name == name) return static_cast<int>(i);
	pieces.push_back({name, slot.name});
	return static_cast<int>(pieces.size()) - 1;
}

void Rig::Prepare() {
	auto find = [&](const std::string& bone) {
		int index = BoneIndex(bone);
		if (index < 0) throw std::runtime_error("there is no bone " + bone);
		return index;
	};
	for (size_t i = 0; i < bones.size(); ++i) {
		if (bones[i].parent.empty()) continue;
		bones[i].parentIndex = find(bones[i].parent);
		// This also rules out circles and a bone that is its own parent.
		if (bones[i].parentIndex >= static_cast<int>(i)) throw std::runtime_error(bones[i].name + " stands before its parent");
	}
	if (slots.size() > 64) throw std::runtime_error("there are more than 64 slots");
	for (auto& slot : slots) {
		slot.boneIndex = find(slot.bone);
		if (!slot.to.empty()) slot.toIndex = find(slot.to);
		if (!slot.via.empty()) slot.viaIndex = find(slot.via);
		slot.piece = PieceIndex(slot, slot.shows);
	}
	for (auto& [name, animation] : animations) try {
			Prepare(animation);
		} catch (const std::exception& e) { throw std::runtime_error(name + ": " + e.what()); }
}

// Appends to moves and shows, so it must run only once for each animation, and after the slots
// were counted: shifting a bit of inFront by 64 or more would be undefined.
void Rig::Prepare(Animation& animation) {
	if (animation.length <= 0) throw std::runtime_error("it has no length");
	for (auto& [bone, channels] : animation.bones) {
		int index = BoneIndex(bone);
		if (index < 0) throw std::runtime_error("there is no bone " + bone);
		for (auto& [channel, timeline] : channels) {
			Spread<float>(timeline.keys, animation.length);
			animation.moves.push_back({index, channel, Smooth(timeline.keys, animation.length)});
		}
	}
	for (auto& [name, timeline] : animation.slots) {
		int slot = SlotIndex(name);
		Spread<std::string>(timeline.keys, animation.length);
		auto& show = animation.shows.emplace_back(Animation::Show{slot, {}});
		for (auto& key : timeline.keys) show.pieces.emplace_back(key.time, PieceIndex(slots[slot], key.value));
	}
	for (auto& name : animation.front) animation.inFront |= uint64_t(1) << SlotIndex(name);
}
