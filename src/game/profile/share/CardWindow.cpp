/*
 * Works out which part of the screen shows through the card's opening, and takes a picture of it
 * at the opening's size. The view keeps the opening's proportions, so nothing is stretched.
 */
#include "game/profile/share/CardWindow.h"

#include "engine/scene/Node.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/Snapshot.h"

namespace game {

Rectangle CardWindow::viewOf(const Rectangle& source, const std::optional<Rectangle>& focus,
                             Point stageSize) {
    const Rectangle subject = focus.value_or(Rectangle{std::max(0.0, source.x), std::max(0.0, source.y),
                                                       std::clamp(source.width, 1.0, stageSize.x),
                                                       std::clamp(source.height, 1.0, stageSize.y)});
    // The smaller ratio makes the view fit inside the subject. For a subject of 1536 x 2048 it is
    // 1536 / 1106, about 1.39, giving a view of 1536 x 1361.
    const double scale = focus ? 1 : std::min(subject.width / AREA.width, subject.height / AREA.height);
    const double width = AREA.width * scale, height = AREA.height * scale;
    // Keeps the view from leaving the stage; if it is larger than the stage, the room is negative
    // and it starts at 0.
    const auto onStage = [](double start, double room) { return std::max(0.0, std::min(start, room)); };
    return {onStage(subject.x + (subject.width - width) / 2, stageSize.x - width),
            onStage(subject.y + (subject.height - height) / 2, stageSize.y - height), width, height};
}

Bitmap CardWindow::photograph(Node* source, const Node* focus, Point offset) {
    Rectangle view =
        viewOf(source->bounds(source), focus ? std::optional(focus->bounds(source)) : std::nullopt,
               {DeviceInfo::stageWidth(), DeviceInfo::stageHeight()});
    // Added after the limits were applied, so an offset can push the view past the stage's edge.
    view.x += offset.x;
    view.y += offset.y;
    return takeSnapshot(source, view, {toInt32(AREA.width), toInt32(AREA.height)});
}

}  // namespace game
