// Work that takes longer than a frame, on a thread of its own: writing large files, unpacking.
#pragma once
#include <functional>
#include <memory>

namespace Background {
// `work` must not touch the game's objects. Whether it worked is told at the beginning of a later frame; an exception is logged
// and counts as no. Who drops the handle isn't told; the work is finished all the same.
[[nodiscard]] std::shared_ptr<void> Run(std::function<bool()> work, std::function<void(bool worked)> onDone);
}
