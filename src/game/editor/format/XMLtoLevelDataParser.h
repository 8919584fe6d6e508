#pragma once
#include <array>
#include <optional>
#include <span>

#include "core/Xml.h"
#include "game/app/Framework.h"
#include "game/board/LevelData.h"

namespace game {

/// A level as the editor saves it, and as its server keeps it:
///     <level num="7" name="1" moveCount="25" …>
///         <row>4,4,13</row>
///         <tile type="candle" i="0" j="2"/>
///     </level>
class XMLtoLevelDataParser {
public:
    static constexpr size_t MOST_CELLS_A_SIDE = 9;

    /// What a document has that makes no sense is left out, so that the rest can be seen and mended.
    static LevelData parseOneLevelDataFromXML(const XmlElement& level);
    /// By way of a pack file, as players get it. Throws what is wrong with a broken one.
    static LevelData convertXML2JSON2LevelData(const XmlElement& level);

    /// The way back. What `received` says besides, and the editor doesn't know, is said again.
    static std::string traceEditorMatrix(const LevelData& level,
                                         const std::optional<XmlElement>& received = {});
};

/// The words by which documents call `PlacedType`s, in their order, and the attributes that each has besides
/// its place.
struct PlacedWord {
    std::string_view type;
    std::array<std::string_view, 2> attributes = {};
};
std::span<const PlacedWord> placedWords();

}  // namespace game
