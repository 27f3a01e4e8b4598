/*
 * Reads an SVG strictly and renders it with librsvg. The constructor first replaces the emoji,
 * then sends the text through GLib's parser to SvgReader, which collects faults, ids and
 * references and fills in the attributes and groups of the Svg. Only a text without faults reaches
 * the renderer, whose handle Draw uses later.
 */
#include "tools/bake/Svg.h"
#include <iterator>
#include <librsvg/rsvg.h>
#include <set>
#include <sstream>
#include "tools/bake/EmojiFont.h"

// The spaces around both make it match whole words: "rec" isn't found in "rect".
static bool IsOneOf(std::string_view word, std::string_view list) {
	return (" " + std::string(list) + " ").find(" " + std::string(word) + " ") != std::string::npos;
}

static bool IsColour(const std::string& text) {
	// The lengths include the '#': #RGB, #RGBA, #RRGGBB and #RRGGBBAA. An empty text gets past
	// this line and matches no word below, so it is no colour.
	if (text[0] == '#')
		return IsOneOf(std::to_string(text.size()), "4 5 7 9") &&
			text.find_first_not_of("0123456789abcdefABCDEF", 1) == text.npos;
	// Anything with a bracket passes, such as rgb(...) or url(#...); whether the id exists is
	// checked through the references.
	return text.find('(') != text.npos || IsOneOf(text, "none white black transparent currentColor inherit");
}

// Walks through the elements, because the renderer passes over what it doesn't understand.
struct SvgReader {
	Svg& svg;
	std::string faults;
	std::set<std::string> ids;
	std::vector<std::pair<std::string, int>> references; // with their lines

	// Faults are gathered, one to a line, so that a single run shows them all.
	void Fault(int line, const std::string& what) {
		faults += (faults.empty() ? "" : "\n") + svg.file + ":" + std::to_string(line) + ": " + what;
	}

	void Element(const std::string& name, int depth, int line, const std::map<std::string, std::string>& attributes) {
		constexpr auto Known =
			"svg g defs path rect circle ellipse line polyline polygon text tspan use symbol clipPath mask pattern "
			"linearGradient radialGradient stop filter image style title desc metadata";
		// Its attributes are skipped as well, so a reference to an id in there counts as one to
		// nothing.
		if (name.find(':') != name.npos) return; // notes of a drawing program
		// Filter primitives pass by their prefix alone.
		if (!name.starts_with("fe") && !IsOneOf(name, Known)) Fault(line, "<" + name + "> isn't drawn");
		// Depth 1 is <svg> itself, depth 2 what lies directly below it.
		if (depth == 1) svg.attributes = attributes;
		for (auto& [key, value] : attributes) Attribute(key, value, line);
		auto id = attributes.find("id");
		if (depth == 2 && name == "g" && id != attributes.end()) svg.groups.push_back(id->second);
	}

	void Attribute(const std::string& name, const std::string& value, int line) {
		if (name == "id" && !ids.insert(value).second) Fault(line, "there are two with the id " + value);
		if (IsOneOf(name, "fill stroke stop-color flood-color") && !IsColour(value))
			Fault(line, name + "=\"" + value + "\" is no colour; write #RRGGBB");
		if (name == "href" || name == "xlink:href") {
			if (value.starts_with('#'))
				references.emplace_back(value.substr(1), line);
			else if (!value.starts_with("data:"))
				Fault(line, "other files aren't drawn: " + value);
		}
		// In "url(#sky)" the start is 0 and the bracket at 8, so 8 - 0 - 5 = 3 characters from
		// position 5 are taken: "sky".
		if (size_t start = value.find("url(#"); start != value.npos)
			references.emplace_back(value.substr(start + 5, value.find(')', start) - start - 5), line);
	}
};

static void Read(const std::string& text, SvgReader& reader) {
	GMarkupParser parser{};
	// A C callback can't capture anything, so the SvgReader comes in as the user data given to the
	// context.
	parser.start_element = [](GMarkupParseContext* context, const char* name, const char** names, const char** values,
							   void* reader, GError**) {
		int line = 0;
		g_markup_parse_context_get_position(context, &line, nullptr);
		std::map<std::string, std::string> attributes;
		for (; *names; ++names, ++values) attributes[*names] = *values;
		// The stack already holds the element that is being opened, which makes the root 1 deep.
		int depth = static_cast<int>(g_slist_length(const_cast<GSList*>(g_markup_parse_context_get_element_stack(context))));
		static_cast<SvgReader*>(reader)->Element(name, depth, line, attributes);
	};
	std::unique_ptr<GMarkupParseContext, decltype(&g_markup_parse_context_free)> context(
		g_markup_parse_context_new(&parser, G_MARKUP_TREAT_CDATA_AS_TEXT, &reader, nullptr), g_markup_parse_context_free);
	GError* error = nullptr;
	// The second call finds what is still open at the end of the text. If either fails, `error` is
	// set.
	if (g_markup_parse_context_parse(context.get(), text.data(), static_cast<gssize>(text.size()), &error) &&
		g_markup_parse_context_end_parse(context.get(), &error))
		return;
	int line = 0;
	g_markup_parse_context_get_position(context.get(), &line, nullptr);
	std::string message = error->message;
	// GLib puts a position in front of its message, and Fault adds the line itself.
	if (message.starts_with("Error on line ")) message.erase(0, message.find(": ") + 2);
	reader.Fault(line, message);
	g_error_free(error);
}

// <image href="emoji:🚀"> shows a sign of the emoji font, which the renderer would only draw in black.
static std::string WithEmoji(std::string text, const std::string& file) try {
	constexpr std::string_view mark = "\"emoji:";
	for (size_t at = text.find(mark); at != text.npos; at = text.find(mark, at + 1)) {
		size_t sign = at + mark.size(), end = text.find('"', sign);
		// Replaces what stands between the quotes and keeps the quotes. The result has to begin
		// with "data:", or SvgReader would report it as another file.
		text.replace(at + 1, end - at - 1, EmojiFont().DrawAsUrl(text.substr(sign, end - sign)));
	}
	return text;
} catch (const std::exception& e) { throw std::runtime_error(file + ": " + e.what()); }

[[noreturn]] static void Throw(const std::string& file, GError* error) {
	std::string message = error->message;
	g_error_free(error);
	throw std::runtime_error(file + ": " + message);
}

Svg::Svg(const std::string& source, const std::string& name) : file(name) {
	std::string text = WithEmoji(source, name);
	SvgReader reader{*this};
	Read(text, reader);
	// Only after the whole walk, since a reference may stand before the element it means.
	for (auto& [id, line] : reader.references)
		if (!reader.ids.contains(id)) reader.Fault(line, "nothing has the id " + id);
	if (!reader.faults.empty()) throw std::runtime_error(reader.faults);

	GError* error = nullptr;
	// A shared_ptr calls its deleter even for a null pointer, which g_object_unref doesn't take;
	// hence the check.
	handle = {rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &error), [](RsvgHandle* old) {
				  if (old) g_object_unref(old);
			  }};
	if (!handle) Throw(file, error);
}

std::string Svg::Attribute(const std::string& name) const {
	auto found = attributes.find(name);
	return found == attributes.end() ? "" : found->second;
}
// `otherwise` is both the default and the measure: with four numbers in it, the attribute must
// have four as well. Commas count as spaces.
std::vector<float> Svg::Numbers(const std::string& name, std::vector<float> otherwise) const {
	std::string text = Attribute(name);
	if (text.empty()) return otherwise;
	std::ranges::replace(text, ',', ' ');
	std::istringstream stream(text);
	std::vector<float> numbers(std::istream_iterator<float>(stream), {});
	// Reading stops at the first thing that is no number. With "10 wide" that is before the end of
	// the text, so it is an error rather than a 10.
	if (!stream.eof() || numbers.size() != otherwise.size())
		throw std::runtime_error(
			file + ": " + name + "=\"" + text + "\" should be " + std::to_string(otherwise.size()) + " numbers");
	return numbers;
}

Picture Svg::Draw(float scale, const std::string& group) const {
	double width = 0, height = 0;
	if (!rsvg_handle_get_intrinsic_size_in_pixels(handle.get(), &width, &height) || width < 1 || height < 1)
		throw std::runtime_error(file + ": <svg> needs a width and a height");
	// Rounded up to whole pixels: a width of 33 at scale 0.5 gives 17.
	RsvgRectangle all{0, 0, std::ceil(width * scale), std::ceil(height * scale)};
	// Checked while they are still doubles, before they are cast to int.
	Picture::CheckSize(all.width, all.height, file);

	Surface surface = NewSurface(static_cast<int>(all.width), static_cast<int>(all.height));
	std::unique_ptr<cairo_t, decltype(&cairo_destroy)> brush(cairo_create(surface.get()), cairo_destroy);
	GError* error = nullptr;
	// A group is rendered into the same rectangle as the whole drawing, so pictures of several
	// groups at one scale have the same size and can be laid over each other.
	bool drawn = group.empty() ? rsvg_handle_render_document(handle.get(), brush.get(), &all, &error)
							   : rsvg_handle_render_layer(handle.get(), brush.get(), ("#" + group).c_str(), &all, &error);
	if (!drawn) Throw(file, error);
	return Picture(surface);
}
