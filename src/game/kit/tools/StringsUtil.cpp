/*
 * Replaces the line breaks first, then shortens the first double blank: "a \nb" becomes "a  b",
 * then "a b".
 */
#include "game/kit/tools/StringsUtil.h"

#include "core/Text.h"

namespace game {

std::string StringsUtil::removeLineBreaks(std::string_view string, std::string_view changeTo) {
    std::string line = core::replaceAll(string, "\n", changeTo);
    if (const size_t blanks = line.find("  "); blanks != line.npos) line.erase(blanks, 1);
    return line;
}

}  // namespace game
