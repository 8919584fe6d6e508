/*
 * Cuts the core's date text at the first dot, dropping the fraction, and appends a zero offset.
 */
#include "game/kit/tools/DateUtil.h"

#include "core/DateText.h"

namespace game {

std::string DateUtil::toW3CDTF(core::Date date) {
    const std::string text = core::toDateText(date);
    return text.substr(0, text.find('.')) + "-00:00";
}

}  // namespace game
