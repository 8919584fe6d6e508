#pragma once
#include "engine/ui/TextInput.h"

namespace game {

/// The unseen input of dialogs that draw their text and caret themselves. It has no selection, and its caret
/// is always at the end.
using FocusTextInput = engine::TextInput;

}  // namespace game
