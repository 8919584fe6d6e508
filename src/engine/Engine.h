#pragma once
#include "core/Object.h"

/// The words of the core are at home in the engine as well.
namespace core {}
namespace engine {
using namespace core;
}
