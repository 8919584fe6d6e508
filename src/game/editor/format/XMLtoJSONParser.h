#pragma once
#include "core/Value.h"
#include "core/Xml.h"
#include "game/app/Framework.h"

namespace game {

/// Makes of the editor's level a record of a pack file: without what a reader assumes anyway.
class XMLtoJSONParser {
public:
    static std::string oneLevelXMLtoJSON(const XmlElement& level) {
        return humanStringify(createObjectJSON(level));
    }

    static Value createObjectJSON(const XmlElement& level);
    /// In four lines: the head, and the content.
    static std::string humanStringify(const Value& levelObject);
};

}  // namespace game
