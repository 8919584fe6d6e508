#pragma once
#include <optional>

#include "core/Xml.h"
#include "game/editor/format/XMLtoLevelDataParser.h"
#include "game/levels/EditingLevelData.h"

namespace game {

/// The level under edit, and where the level server keeps it. The panels change it, the grids are drawn from
/// it, and what is saved, checked or tried out is read from here alone.
struct EditorDraft {
    Ref<EditingLevelData> level;
    int id = -1;  // on the server: 0 of a working copy, -1 of a level that was never saved
    std::string account = {};
    int levelPackId = 0;
    std::optional<core::XmlElement> received = {};  // whole: what the editor doesn't know goes back, too
    std::string kept = {};  // its document as the server has it, or as it was begun; none until it is shown

    std::string document() const { return XMLtoLevelDataParser::traceEditorMatrix(*level, received); }
    /// Whether somebody has worked on it since.
    bool isChanged() const { return level && !kept.empty() && document() != kept; }
};

}  // namespace game
