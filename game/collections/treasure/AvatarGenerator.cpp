/*
 * Shuffles the face numbers 1 to 60 and deals them out to the avatar images, so that no face
 * repeats before the 61st image, which starts over.
 */
#include "game/collections/treasure/AvatarGenerator.h"
#include <numeric>
#include "engine/ui/Image.h"
#include "game/base/Dice.h"

void AvatarGenerator::SetAvatars(const Object& crowd) {
	std::array<int, Neighbours> faces{};
	std::iota(faces.begin(), faces.end(), 1);
	for (int i = Neighbours - 1; i > 0; --i)
		std::swap(faces[static_cast<size_t>(i)], faces[static_cast<size_t>(Dice::Between(0, i))]);
	size_t next = 0;
	crowd.EachBelow<Image>([&](Image& image) {
		if (image.object->name == "imgAvatar") image.sprite = "face-" + std::to_string(faces[next++ % Neighbours]);
	});
}
