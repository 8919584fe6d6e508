#pragma once
#include <string>

namespace engine {

/// In MiB: what all living pages of textures take on a GPU, whether or not there is one.
double textureMemory();
/// The sizes of the largest of them, "3988x3424 2684x2766 …", for those who ask what takes it.
std::string largestTextures();

}  // namespace engine
