#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// The elements of a board that do something in every step.
class Engine : public Object {};

}  // namespace game
