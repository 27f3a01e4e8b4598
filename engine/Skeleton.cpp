/*
 * Plays animations on a jointed figure and draws it. Frame moves the tracks' clocks on; PlaceOf
 * and Paint ask for the pose, which is worked out once and kept until a frame or a change of
 * animation clears `posed`. The tracks are laid over the rest pose in order, so a later one
 * overrules what it names. The resulting matrices are in the drawing's units, and FromDrawing
 * leads from there to the object's. Paint then picks a piece for each slot and draws it on one
 * bone or bent between two.
 */
#include "engine/Skeleton.h"
#include <set>
#include "engine/Assets.h"
#include "engine/Atlas.h"
#include "engine/Log.h"
#include "engine/Painter.h"

static constexpr float BlendTime = .15f; // from one animation to the next

static void LogOnce(const std::string& what) {
	static std::set<std::string> logged;
	if (logged.insert(what).second) Log::Error(what);
}

// ---- what plays

// A missing or broken one is logged once, and has no bones.
static const Rig& RigNamed(const std::string& name) {
	// Entries stay at their address, which GetRig relies on when it keeps a pointer. A failed rig
	// stays as an empty entry and isn't read again.
	static std::map<std::string, Rig> rigs;
	auto [found, fresh] = rigs.try_emplace(name);
	if (fresh) try {
			std::string path = "people/" + name + ".json";
			if (auto text = Assets::Read(path)) found->second = Rig::Read(*text, path);
		} catch (const std::exception& e) { Log::Error(e.what()); }
	return found->second;
}
const Rig& Skeleton::GetRig() const {
	if (!itsRig) itsRig = &RigNamed(rig);
	return *itsRig;
}

float Skeleton::Length(const std::string& name) const {
	auto& animations = GetRig().animations;
	auto found = animations.find(name);
	if (found != animations.end()) return found->second.length;
	LogOnce("the rig " + rig + " has no animation " + name);
	return 0;
}

// A template, or whoever sets the field, has a say too.
void Skeleton::Follow() {
	if (tracks[0].name != animation) Play(0, animation, loop, {});
}

void Skeleton::Loop(const std::string& name, int track) { Play(track, name, true, {}); }
void Skeleton::Once(const std::string& name, std::function<void()> done, int track) { Play(track, name, false, std::move(done)); }

void Skeleton::Play(int number, const std::string& name, bool looping, std::function<void()> done) {
	Track& track = tracks.at(number);
	// Follow compares `animation` with the track's name, so the two must agree, or it would undo
	// this call.
	if (number == 0) animation = name, loop = looping;
	if (track.name != name) {
		track.name = name;
		track.done = {};
		// An animation of length 0 counts as none, since Now can't wrap time at 0.
		Change(track, {Length(name) > 0 ? &GetRig().animations.at(name) : nullptr, 0, looping});
	}
	if (done) track.done = std::move(done);
}

void Skeleton::Change(Track& track, const Playing& next) {
	// If A was shown and then B and C are set within one frame, the second change finds `since` at
	// 0 and still blends from A.
	if (track.since > 0) track.before = track.now; // else nobody has seen it
	track.now = next;
	// The first animation of track 0 has nothing to come from and is there at once.
	track.since = &track == &tracks[0] && !track.before.animation ? BlendTime : 0;
	posed = false;
}

void Skeleton::Stop(int number) {
	Track& track = tracks.at(number);
	track.name = "";
	track.done = {};
	Change(track, {});
}

void Skeleton::Restart() {
	Stop(1);
	Stop(2);
	Follow();
	Change(tracks[0], {tracks[0].now.animation, 0, loop});
}

void Skeleton::Frame(float seconds) {
	Follow();
	posed = false;
	for (Track& track : tracks) {
		track.now.time += seconds * speed;
		if (speed > 0) track.since += seconds;
		if (!track.done || (track.now.animation && track.now.time < track.now.animation->length)) continue;
		// Taken out before the call, since it may put a new `done` on the same track.
		auto done = std::exchange(track.done, {});
		done();
	}
}

// At time 5, an animation of length 2 is at 1 if it loops; otherwise it rests at its end, 2.
float Skeleton::Playing::Now() const { return loop ? std::fmod(time, animation->length) : std::min(time, animation->length); }

// ---- the pose

using BonePose = std::array<float, 5>; // by channel
static void Apply(const Rig::Animation* animation, float time, std::vector<BonePose>& pose) {
	for (auto& move : animation->moves) pose[move.bone][static_cast<int>(move.channel)] = move.At(time);
}

void Skeleton::Pose(const Track& track, std::vector<BonePose>& pose) {
	if (track.since >= BlendTime || !(track.before.animation || track.now.animation)) {
		if (track.now.animation) Apply(track.now.animation, track.now.Now(), pose);
		return;
	}
	// Both sides start from what the lower tracks left, so a track that starts or stops fades from
	// or to them.
	std::vector<BonePose> before = pose;
	if (track.before.animation) Apply(track.before.animation, track.before.Now(), before);
	if (track.now.animation) Apply(track.now.animation, track.now.Now(), pose);
	// Slow at both ends: after .03 seconds t is .2 and k only .104.
	float t = track.since / BlendTime, k = t * t * (3 - 2 * t);
	for (size_t bone = 0; bone < pose.size(); ++bone)
		for (size_t channel = 0; channel < 5; ++channel)
			pose[bone][channel] = before[bone][channel] + (pose[bone][channel] - before[bone][channel]) * k;
}

void Skeleton::Pose() {
	Follow();
	if (posed) return;
	posed = true;
	auto& all = GetRig().bones;
	std::vector<BonePose> pose;
	for (auto& bone : all) pose.push_back({bone.angle, 0, 0, 1, 1});
	for (Track& track : tracks) Pose(track, pose);
	bones.resize(all.size());
	for (size_t i = 0; i < all.size(); ++i) {
		auto& [angle, x, y, scaleX, scaleY] = pose[i];
		Vec2 joint{all[i].x + x, all[i].y + y};
		int parent = all[i].parentIndex;
		// Counts from the parent's joint. The parent's matrix is read below, so a parent must come
		// before its children in the rig.
		if (parent >= 0) joint = joint - Vec2{all[parent].x, all[parent].y};
		// An upright bone moves with its parent's joint but doesn't take over its turning or
		// scale.
		if (parent >= 0 && all[i].upright) joint = bones[parent] * joint;
		Matrix own = Matrix::Place(joint, angle, {scaleX, scaleY});
		bones[i] = parent >= 0 && !all[i].upright ? bones[parent] * own : own;
	}
}

Vec2 Skeleton::PlaceOf(const std::string& bone) {
	int index = GetRig().BoneIndex(bone);
	if (index < 0) return LogOnce("the rig " + rig + " has no bone " + bone), Vec2();
	Pose();
	return FromDrawing() * bones[index] * Vec2();
}
Matrix Skeleton::FromDrawing() const {
	auto& sizes = GetRig().sizes;
	auto own = sizes.find(drawing);
	Vec2 area = object->Size(), corner = object->Corner();
	// With no size of its own in the rig, a figure on an object 270 high gets a scale of 1.5. The
	// minus turns y round: a point at -100 in the drawing comes to 150 above the lower edge.
	float scale = (own == sizes.end() ? 1 : own->second) * (area.y > 0 ? area.y / 180 : 1);
	return {mirrored ? -scale : scale, 0, 0, -scale, corner.x + area.x / 2, corner.y};
}

// ---- drawing

static std::map<std::string, std::string>& Outfits() { // by who wears them
	static std::map<std::string, std::string> outfits;
	return outfits;
}
void Skeleton::LetWear(const std::string& person, const std::string& outfit) { Outfits()[person] = outfit; }
// Without an outfit the result is the argument itself, so the argument must outlive it.
const std::string& Skeleton::OutfitOf(const std::string& person) {
	auto found = Outfits().find(person);
	return found == Outfits().end() ? person : found->second;
}
bool Skeleton::OutfitHas(const std::string& piece) const {
	const std::string& outfit = OutfitOf(drawing);
	return outfit != drawing && Painter::Has(outfit + "/" + piece);
}

// A figure's sprites by the rig's pieces; none where it has no such piece. What all have lies in the drawing of the rig's name.
static const std::vector<const Sprite*>& SpritesOf(const std::string& drawing, const std::string& shared, const Rig& rig) {
	struct Cut {
		int edition = -1;
		std::vector<const Sprite*> sprites;
	};
	static std::map<std::string, std::map<std::string, Cut>> cuts;
	Cut& cut = cuts[drawing][shared];
	// The kept pointers are good only as long as the sheets stay; a new edition means looking
	// again.
	if (cut.edition == Painter::Edition()) return cut.sprites;
	cut = {Painter::Edition(), {}};
	bool found = false;
	const std::string person = drawing.substr(0, drawing.find('-'));
	for (auto& piece : rig.pieces) {
		auto& sprite = cut.sprites.emplace_back();
		// The first hit stays: "waiter-sailor", then "waiter", then the shared drawing by the
		// piece's name, and only after that the first two by its plain name.
		for (auto& [owner, name] : {std::pair(&drawing, &piece.name), {&person, &piece.name}, {&shared, &piece.name},
				 {&drawing, &piece.plain}, {&person, &piece.plain}}) {
			std::string path = *owner + "/" + *name;
			if (sprite || !Painter::Has(path)) continue;
			sprite = Painter::Find(path);
			found |= owner != &shared;
		}
	}
	if (!found) LogOnce("there is no drawing of " + drawing);
	return cut.sprites;
}

void Skeleton::Paint(Painter& painter, const Matrix& toPixels, float alpha) {
	const Rig& parts = GetRig();
	Pose();
	// This and the bits of inFront have room for 64 slots at most.
	std::array<int, 64> shown;
	uint64_t inFront = 0;
	for (size_t i = 0; i < parts.slots.size(); ++i) shown[i] = parts.slots[i].piece;
	for (Track& track : tracks) {
		if (!track.now.animation) continue;
		inFront |= track.now.animation->inFront;
		// The last entry whose time has come wins, so a show's pieces must be in order of time. A
		// negative piece leaves the slot empty.
		for (auto& show : track.now.animation->shows)
			for (auto& [from, piece] : show.pieces)
				if (track.now.Now() >= from) shown[show.slot] = piece;
	}

	auto& sprites = SpritesOf(OutfitOf(drawing), rig, parts);
	Matrix figure = toPixels * FromDrawing();
	if (alpha < 1) painter.BeginGroup(alpha);
	for (bool front : {false, true})
		for (size_t i = 0; i < parts.slots.size(); ++i) {
			const Sprite* sprite = shown[i] < 0 ? nullptr : sprites[shown[i]];
			if (!sprite || front != bool(inFront >> i & 1)) continue;
			auto& slot = parts.slots[i];
			slot.toIndex < 0 ? PaintPiece(painter, figure, slot, *sprite) : PaintLimb(painter, figure, slot, *sprite);
		}
	if (alpha < 1) painter.EndGroup();
}

namespace {
// Where a piece lies in its drawing.
struct Area {
	Vec2 at, size;
	explicit Area(const SpriteData& s)
		: at{s.left / s.scale, s.top / s.scale}, size{static_cast<float>(s.w) / s.scale, static_cast<float>(s.h) / s.scale} {}
};
}

void Skeleton::PaintPiece(Painter& painter, const Matrix& figure, const Rig::Slot& slot, const Sprite& sprite) {
	auto& bone = GetRig().bones[slot.boneIndex];
	Area area(Painter::DataOf(sprite));
	// Turns y up again for the sprite, whose corner is then the lower one: with the joint at 100,
	// a piece from 80 to 130 begins at -30.
	Matrix upright = figure * bones[slot.boneIndex] * Matrix{1, 0, 0, -1, 0, 0};
	painter.Draw(upright, sprite, {area.at.x - bone.x, bone.y - area.at.y - area.size.y}, area.size, tint);
}

// Where the middle joint pulls a limb to that has none: the more its ends approach each other, the further forwards.
static Vec2 Bent(Vec2 from, Vec2 to, float length) {
	Vec2 way = to - from, middle = (from + to) * .5f;
	// A limb of length 100 bends when its ends are closer than 88. At 60, the root of 88 * 88 - 60
	// * 60 is about 64, and .75 of that pulls the middle 48 aside: to the left if the limb hangs
	// down.
	float distance = Length(way), slack = length * .88f;
	if (distance >= slack || distance == 0) return middle;
	float reach = .75f * std::sqrt(slack * slack - distance * distance) / distance;
	return middle + Vec2{-way.y, way.x} * reach;
}

void Skeleton::PaintLimb(Painter& painter, const Matrix& figure, const Rig::Slot& slot, const Sprite& sprite) {
	auto& from = GetRig().bones[slot.boneIndex];
	auto& to = GetRig().bones[slot.toIndex];
	Vec2 a = bones[slot.boneIndex] * Vec2(), c = bones[slot.toIndex] * Vec2();
	// A limb's picture hangs straight down, so y alone measures the way between the joints, and
	// `to` must lie lower than `from`.
	float length = to.y - from.y;
	Vec2 b = slot.viaIndex < 0 ? Bent(a, c, length) : bones[slot.viaIndex] * Vec2();

	Area area(Painter::DataOf(sprite));
	std::array<BandRow, 25> all;
	std::span rows(all.data(), std::abs(figure.d) > 2 ? 25 : 9); // large figures show the corners of a coarse bend
	const float perRow = 1 / static_cast<float>(rows.size() - 1), perLength = 1 / length;
	for (size_t i = 0; i < rows.size(); ++i) {
		float down = static_cast<float>(i) * perRow, y = area.at.y + area.size.y * down - from.y;
		float t = std::clamp(y * perLength, 0.f, 1.f);
		Vec2 along = (b - a) * (1 - t) + (c - b) * t;
		along = along * (1 / std::max(::Length(along), .001f));
		// A curve from a to c, pulled towards b. Beyond the joints it goes straight on: with a
		// length of 80, a y of 100 gives t = 1 and 20 more in the direction of the end.
		Vec2 middle = a * ((1 - t) * (1 - t)) + b * (2 * t * (1 - t)) + c * (t * t) + along * (y - t * length);
		Vec2 across{along.y, -along.x};
		rows[i] = {middle + across * (area.at.x - from.x), middle + across * (area.at.x + area.size.x - from.x), down};
	}
	painter.DrawBand(figure, sprite, rows, tint);
}
