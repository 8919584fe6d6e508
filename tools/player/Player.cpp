#include "tools/player/Player.h"

#include <algorithm>

#include "core/Error.h"
#include "core/Text.h"
#include "engine/scene/Mesh.h"
#include "engine/text/TextField.h"
#include "platform/App.h"

namespace player {

namespace {

using core::Error;
using core::join;
using engine::Group;
using engine::TouchPhase;

constexpr int FINGER = 0;

const std::string* textOf(const Node* node) {
    const auto* field = dynamic_cast<const engine::TextField*>(node);
    return field ? &field->text() : nullptr;
}

const std::string* pictureOf(const Node* node) {
    const auto* mesh = dynamic_cast<const engine::Mesh*>(node);
    return mesh && mesh->texture() ? &mesh->texture()->name() : nullptr;
}

bool isCalled(const Node* node, std::string_view name) {
    const std::string* text = textOf(node);
    const std::string* picture = pictureOf(node);
    return node->name() == name || (text && *text == name) || (picture && *picture == name);
}

Point middleOf(const Node* node) {
    const engine::Rectangle box = node->bounds(nullptr);
    return {box.x + box.width / 2, box.y + box.height / 2};
}

/// Whoever listens to a touch on an object, nearest first. The stage doesn't count: what listens there hears
/// every touch, also one on a dialog's dark ground.
const Node* receiverOf(Node* node) {
    while (node && !node->touched().isListened()) node = node->parent();
    return node && node->parent() ? node : nullptr;
}

/// A button says more by its text or picture than by its class.
std::string describeWithin(Node* node) {
    std::string what;
    visitVisible(node, 0, [&](Node* inner, int) {
        if (inner == node || textOf(inner) || (pictureOf(inner) && what.size() < 80))
            what += describe(inner) + " ";
    });
    return what;
}

std::string list(const std::vector<Seen>& all) {
    std::string lines;
    for (const Seen& seen : all)
        lines += join("\n  ", seen.what, " at ", std::round(seen.middle.x), " ", std::round(seen.middle.y));
    return lines;
}

/// Leaves all where there are none of those.
void preferThose(bool (*fit)(const Seen&), std::vector<Seen>& all) {
    if (std::ranges::any_of(all, fit)) std::erase_if(all, [=](const Seen& seen) { return !fit(seen); });
}

}  // namespace

std::string describe(const Node* node) {
    std::string what = std::string(node->className());
    if (!node->name().empty()) what += join(" ", node->name());
    if (const std::string* text = textOf(node)) what += join(" \"", *text, "\"");
    if (const std::string* picture = pictureOf(node)) what += join(" (", *picture, ")");
    return what;
}

void visitVisible(Node* node, int depth, const std::function<void(Node*, int)>& visit) {
    if (!node->isVisible()) return;
    visit(node, depth);
    for (Node* child : node->children()) visitVisible(child, depth + 1, visit);
}

bool isReachedAt(Point place, const Node* node) {
    engine::Stage* stage = node->stage();
    const Node* receiver = stage->area().contains(place) ? receiverOf(stage->hit(place)) : nullptr;
    return receiver && (receiver->contains(node) || node->contains(receiver));
}

Player::Player(engine::Display* display, std::function<void(double)> turn)
    : _context(core::Context::current()), _display(display), _turn(std::move(turn)) {}

void Player::wait(double seconds) {
    for (; seconds > 1e-9; seconds -= FRAME) _turn(std::min(seconds, FRAME));
}

void Player::waitFor(std::string_view text, double longest) {
    for (double waited = 0; !sees(text); waited += FRAME) {
        if (waited > longest) throw Error(join("No \"", text, "\" came within ", longest, " seconds"));
        wait(FRAME);
    }
}

std::vector<Seen> Player::find(std::string_view name) const {
    std::vector<Seen> found;
    visitVisible(_display->stage(), 0, [&](Node* node, int) {
        // What lies inside something that fits already is the same thing to a finger, and so is a text's
        // shadow.
        const bool isPart = std::ranges::any_of(found, [&](const Seen& seen) {
            return seen.node->contains(node) || (textOf(node) && seen.node->parent() == node->parent());
        });
        if (isCalled(node, name) && !isPart) found.push_back({node, describe(node), middleOf(node)});
    });
    return found;
}

Point Player::placeOf(std::string_view name) const {
    const core::Context::Entry entry{_context};
    auto found = find(name);
    if (found.empty())
        throw Error(join("Nothing to be seen is called \"", name, "\". There are:", list(touchable())));
    // What a dialog has in common with the screen below it is the dialog's, and the name that a button shares
    // with its picture is the button's.
    const auto isReached = [](const Seen& seen) { return isReachedAt(seen.middle, seen.node); };
    preferThose(isReached, found);
    preferThose([](const Seen& seen) { return seen.node->touched().isListened(); }, found);
    const Seen& seen = found.front();
    if (isReached(seen)) {
        if (found.size() > 1) throw Error(join("Several are called \"", name, "\":", list(found)));
        return seen.middle;
    }
    const Node* hit = _display->stage()->hit(seen.middle);
    throw Error(join("A finger doesn't reach ", seen.what, hit ? ": over it lies " + describe(hit) : ""));
}

std::vector<Seen> Player::touchable() const {
    std::vector<Seen> all;
    visitVisible(_display->stage(), 0, [&](Node* node, int) {
        if (node->touched().isListened()) all.push_back({node, describeWithin(node), middleOf(node)});
    });
    return all;
}

void Player::touch(TouchPhase phase, Point place) {
    _context.enter([&] { _display->touches().touch(FINGER, phase, place); });
}

void Player::tap(Point place) {
    touch(TouchPhase::BEGAN, place);
    wait(0.1);
    touch(TouchPhase::ENDED, place);
    wait(FRAME);
}

void Player::drag(Point from, Point to, double seconds) {
    touch(TouchPhase::BEGAN, from);
    for (double time = FRAME; time < seconds; time += FRAME) {
        wait(FRAME);
        touch(TouchPhase::MOVED, from + (to - from) * (time / seconds));
    }
    touch(TouchPhase::ENDED, to);
    wait(FRAME);
}

void Player::pressKey(int code) {
    _context.enter([&] { core::global<platform::App>()->keyDown.dispatch({.code = code}); });
    wait(FRAME);
    _context.enter([&] { core::global<platform::App>()->keyUp.dispatch({.code = code}); });
}

bool Player::sees(std::string_view text) const {
    return std::ranges::any_of(texts(),
                               [&](const std::string& seen) { return seen.find(text) != seen.npos; });
}

std::vector<std::string> Player::texts() const {
    std::vector<std::string> all;
    visitVisible(_display->stage(), 0, [&](Node* node, int) {
        if (const std::string* text = textOf(node)) all.push_back(*text);
    });
    return all;
}

std::string Player::tree() const {
    std::string lines;
    visitVisible(_display->stage(), 0, [&](Node* node, int depth) {
        lines += join(std::string(2 * depth, ' '), describe(node), "\n");
    });
    return lines;
}

}  // namespace player
