#pragma once
// Nothing calls it yet: it is for libraries that bring atlases of their own, in one archive.
#include "frondel/archive/Future.h"

namespace frondel::archive {

/// Where the bytes of a task come from. It hands them to the task's next step, or fails its future.
using Source = std::function<void(FutureTask* future, std::function<void(const std::string& bytes)> step)>;

Source sourceOfBytes(std::string bytes);
/// `onArrived` is told how many bytes came.
Source sourceOfUrl(std::string url, Callback<size_t> onArrived = {});

}  // namespace frondel::archive
