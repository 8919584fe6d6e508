#include "engine/gfx/Painter.h"

namespace engine {

namespace {

uint32_t lastPicture = 0;

}  // namespace

void Painter::paint(Node& root) {
    _lastPicture = std::exchange(_picture, ++lastPicture);
    _used = 0;
    _callCount = 0;
    _call = nullptr;
    _filters.assign(1, ColorMatrix());
    _clips.clear();
    if (root.isDrawn()) root.draw(*this, DrawState{});
    // Calls that are left over from a larger picture must not keep the textures of a screen that has gone.
    for (size_t unused = _callCount; unused < _calls.size(); ++unused) _calls[unused].page = nullptr;
}

void Painter::beginCall(TexturePage* page, const DrawLook& look) {
    if (_callCount == _calls.size()) _calls.emplace_back();
    _call = &_calls[_callCount++];
    _call->page = page;
    _call->blend = look.blend;
    _call->filter = look.filter;
    _call->isClipped = !_clips.empty();
    if (_call->isClipped) _call->clip = _clips.back();
    _call->firstQuad = static_cast<int>(_used / 4);
    _call->quads = 0;
}

void Painter::grow() {
    const uint32_t room = std::max(_used, 2 * _room);
    auto vertices = std::make_unique_for_overwrite<Vertex[]>(room);
    std::copy_n(_vertices.get(), _room, vertices.get());
    _vertices = std::move(vertices);
    _room = room;
}

void Painter::beginClip(const Rectangle& inStage) {
    _clips.push_back(_clips.empty() ? inStage : inStage.clippedTo(_clips.back()));
    _call = nullptr;
}

void Painter::endClip() {
    _clips.pop_back();
    _call = nullptr;
}

uint16_t Painter::addFilter(const ColorMatrix& own, uint16_t outer) {
    // The object's own comes first, then what lies above it.
    const ColorMatrix whole = outer == 0 ? own : own.then(_filters[outer]);
    // Equal ones are one, so that a row of grey buttons is drawn in one go; one that changes nothing is none.
    const auto same = std::ranges::find(_filters, whole);
    const auto index = static_cast<uint16_t>(same - _filters.begin());
    if (same == _filters.end()) _filters.push_back(whole);
    return index;
}

}  // namespace engine
