#pragma once

namespace engine {

/// In MiB: what all living pages of textures take on a GPU, whether or not there is one.
double textureMemory();

}  // namespace engine
