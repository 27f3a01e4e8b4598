#include "tools/bake/Faces.h"
#include "engine/Geometry.h"
#include "engine/Rig.h"
#include "tools/bake/Makers.h"
#include "tools/bake/Sheet.h"
#include "tools/bake/Svg.h"

constexpr int Size = 128;

// A face is cut out of somebody's drawing, and stands before a round ground.
struct FaceRecipe {
	struct Borrowed {
		std::string from; // the drawing; "dragon-cook/hat-night" where the piece has another name there
		Vec2 at;          // how far it is shifted
		Vec2 scale{1, 1}; // around the drawing's origin
		FIELDS(from, at, scale)
	};
	std::string person, rig = "person", ground;
	std::vector<float> view{-64, -200, Size};   // left, top and size on the drawing
	std::map<std::string, Borrowed> wears;      // pieces of others
	std::map<std::string, std::string> colours; // of pieces, with all their shades
	std::string without;                        // pieces, with blanks between them
	FIELDS(person, rig, ground, view, wears, colours, without)
};

static Colour ReadColour(const std::string& text) {
	Colour colour;
	if (!FromText(text, colour)) throw std::runtime_error("\"" + text + "\" is no colour; write #RRGGBB");
	return colour;
}
static float Hue(Colour c) { // in degrees
	float most = std::max({c.r, c.g, c.b}), range = most - std::min({c.r, c.g, c.b});
	if (range == 0) return 0;
	float red = c.r, green = c.g, blue = c.b;
	float part = most == red ? (green - blue) / range : most == green ? 2 + (blue - red) / range : 4 + (red - green) / range;
	return std::fmod(part * 60 + 360, 360.f);
}
static float Light(Colour c) { return .3f * c.r + .59f * c.g + .11f * c.b; }

// What the piece is mostly painted with, the first colour in it, becomes the wanted one; so do its shades, lighter or darker.
static void Paint(std::string& piece, Colour wanted) {
	std::optional<Colour> main;
	for (size_t at = piece.find("\"#"); at != piece.npos; at = piece.find("\"#", at + 1)) {
		if (piece[at + 8] != '"') continue; // #fff
		Colour old = ReadColour(piece.substr(at + 1, 7));
		if (!main) main = old;
		float apart = std::abs(Hue(old) - Hue(*main));
		if (std::min(apart, 360 - apart) > 16) continue;
		float shade = Light(old) / std::max(1.f, Light(*main));
		auto shaded = [&](uint8_t part) { return static_cast<uint8_t>(std::min(255.f, static_cast<float>(part) * shade)); };
		piece.replace(at + 1, 7, ToText(Colour{shaded(wanted.r), shaded(wanted.g), shaded(wanted.b)}));
	}
}

// The elements of a group directly below <svg>; empty if there is none.
static std::string GroupOf(const std::string& drawing, const std::string& id) {
	std::string head = "<g id=\"" + id + "\">";
	size_t start = drawing.find(head);
	if (start == drawing.npos) return "";
	size_t end = start += head.size();
	for (int depth = 1; depth > 0; depth += drawing[end + 1] == '/' ? -1 : 1)
		end = std::min(drawing.find("<g", end + 1), drawing.find("</g>", end + 1));
	return drawing.substr(start, end - start);
}

class FacePainter {
public:
	explicit FacePainter(const Content& content) : content(content) {
		for (auto& file : Drawings(content)) {
			size_t start = file.rfind('/') + 1;
			drawings[file.substr(start, file.rfind('.') - start)] = content.Read(file);
		}
	}

	Picture Draw(const FaceRecipe& recipe, const std::string& shown) {
		if (!drawings.contains(recipe.person)) throw std::runtime_error(shown + ": nobody is called " + recipe.person);
		std::string file = "people/" + recipe.rig + ".json", figure;
		Rig rig = Rig::Read(content.ReadJson(file), content.Shown(file));
		for (auto& slot : rig.slots)
			if (slot.piece >= 0 && (" " + recipe.without + " ").find(" " + slot.name + " ") == std::string::npos)
				figure += PieceOf(recipe, slot.name, rig.pieces[slot.piece]);
		ReadColour(recipe.ground);
		std::string place = "scale(" + std::to_string(Size / recipe.view.at(2)) + ") translate(" +
			std::to_string(-recipe.view[0]) + " " + std::to_string(-recipe.view[1]) + ")";
		// Below its middle the ground cuts the figure off; hats may stick out.
		std::string all = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 128 128" width="128" height="128" fill="none"
			stroke-linecap="round" stroke-linejoin="round"><clipPath id="cut"><path d="M0,0 H128 V64 A64,64 0 0 1 0,64Z"/></clipPath>)";
		all += "<circle cx=\"64\" cy=\"64\" r=\"64\" fill=\"" + recipe.ground + "\"/>";
		all += "<g clip-path=\"url(#cut)\"><g transform=\"" + place + "\">" + figure + "</g></g></svg>";
		return Svg(all, shown).Draw();
	}

private:
	// As in the game: a piece that somebody doesn't have is the one of whom he is dressed as, or everybody's.
	std::string PieceOf(const FaceRecipe& recipe, const std::string& slot, const Rig::Piece& piece) {
		std::string person = recipe.person.substr(0, recipe.person.find('-')), found;
		for (auto& [owner, name] : {std::pair(&recipe.person, &piece.name), {&person, &piece.name}, {&recipe.rig, &piece.name},
				 {&recipe.person, &piece.plain}, {&person, &piece.plain}})
			if (found.empty() && drawings.contains(*owner)) found = GroupOf(drawings[*owner], *name);
		if (auto other = recipe.wears.find(slot); other != recipe.wears.end()) found = Borrow(other->second, slot);
		if (auto colour = recipe.colours.find(slot); colour != recipe.colours.end()) Paint(found, ReadColour(colour->second));
		return found;
	}
	std::string Borrow(const FaceRecipe::Borrowed& other, const std::string& slot) {
		size_t slash = other.from.find('/');
		std::string name = slash == other.from.npos ? slot : other.from.substr(slash + 1);
		std::string found = GroupOf(drawings[other.from.substr(0, slash)], name);
		if (found.empty()) throw std::runtime_error("there is no " + other.from + " with a " + name);
		return "<g transform=\"translate(" + std::to_string(other.at.x) + " " + std::to_string(other.at.y) + ") scale(" +
			std::to_string(other.scale.x) + " " + std::to_string(other.scale.y) + ")\">" + found + "</g>";
	}

	const Content& content;
	std::map<std::string, std::string> drawings; // by whom they show
};

std::vector<Step> Faces(const Content& content) {
	std::vector<std::string> recipes = content.Files("faces", ".json"), files = recipes;
	if (recipes.empty()) return {};
	for (auto& more : {Drawings(content), content.Files("people", ".json")}) files.insert(files.end(), more.begin(), more.end());
	return {{"art/faces", files, [=, &content](Output& output) {
				 FacePainter painter(content);
				 std::vector<DrawnSprite> sprites;
				 for (auto& file : recipes) {
					 std::map<int, FaceRecipe> faces;
					 FromJson(content.Read(file), faces, content.Shown(file));
					 for (auto& [id, recipe] : faces)
						 output.Guarded([&] {
							 std::string name = "face-" + std::to_string(id);
							 Picture face = painter.Draw(recipe, content.Shown(file) + ": " + name);
							 sprites.push_back({{.name = name}, std::move(face)});
						 });
				 }
				 WriteSheet("art/faces", std::move(sprites), output);
			 }}};
}
