#include "tests/support/Sight.h"

#include <regex>

#include "core/Text.h"
#include "engine/Display.h"
#include "engine/scene/Mesh.h"
#include "engine/scene/Stage.h"
#include "engine/text/TextField.h"
#include "frondel/StaticMovie.h"
#include "frondel/Timeline.h"
#include "game/app/Application.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "tools/player/Player.h"

namespace game {
namespace {

struct Label {
    static Label of(const Node* node) {
        const auto* field = dynamic_cast<const TextField*>(node);
        if (!field || field->text().empty()) return {};
        const Rectangle area = field->bounds(nullptr);
        return {field->text(), {area.x + area.width / 2, area.y + area.height / 2}};
    }
    /// Which says the same, close to it.
    bool isShadowOf(const Label& other) const {
        constexpr double CLOSE = 20;
        return text == other.text && (middle - other.middle).length() < CLOSE;
    }

    std::string text;
    Point middle;
};

/// Some of it lies on the screen, and isn't faded out or shrunk to nothing. What a test holds in its hand
/// lies on none.
bool isSeen(const Node* node) {
    if (!node->isDrawn() || node->scaleX() == 0 || node->scaleY() == 0) return false;
    if (!node->stage()) return true;
    const Rectangle part = node->bounds(nullptr).clippedTo(node->stage()->area());
    return part.width > 0 && part.height > 0;
}

std::string withoutSeconds(const std::string& text) {
    static const std::regex COUNTDOWN("(\\d+:\\d\\d):\\d\\d");
    std::smatch parts;
    return std::regex_match(text, parts, COUNTDOWN) ? parts[1].str() : text;
}

bool isMovie(const Node* node) { return dynamic_cast<const frondel::Timeline*>(node); }

/// A movie, moving or not, and a button have names of their own. Else it is the picture's.
std::string nameOf(Node* node) {
    const bool isStill = dynamic_cast<const frondel::StaticMovie*>(node);
    if (const std::string picture = pictureOf(node); !picture.empty() && !isStill) return picture;
    return std::string(isStill || isMovie(node) || node->touched().isListened() ? node->name() : "");
}

struct Thing {
    std::string told;
    std::string art;  // the movie or picture that it is; none for words and buttons
};

/// The one walk over what is drawn.
class Look {
public:
    explicit Look(const Signs& signs) : _signs(signs) {}

    void at(Node* node, bool isPale = false, bool isInPicture = false) {
        if (!isSeen(node)) return;
        const Label label = Label::of(node);
        if (!label.text.empty() && label.isShadowOf(std::exchange(_lastLabel, label))) return;
        isPale |= node->filter() && *node->filter() != ColorMatrix();
        const auto tell = [&](const std::string& what, const std::string& art = "") {
            things.push_back({(isPale ? "pale " : "") + what, art});
        };
        if (const std::string* called = nameGivenTo(node, label.text)) {
            if (called->empty()) return;
            tell(*called);
        } else if (!label.text.empty()) {
            tell(withoutSeconds(label.text));
        } else if (const std::string name = nameOf(node); !isInPicture && isAskedFor(name)) {
            const std::string art = isMovie(node) ? name : pictureOf(node);
            tell(join('[', name, ']'), art);
            isInPicture = !art.empty();
        }
        for (Node* child : node->children()) at(child, isPale, isInPicture);
    }

    std::vector<Thing> things;

private:
    const std::string* nameGivenTo(const Node* node, std::string_view text) const {
        const std::string picture = pictureOf(node);
        for (const auto& [name, called] : _signs)
            if (called && (name == node->name() || name == text || name == picture)) return &*called;
        return nullptr;
    }

    bool isAskedFor(std::string_view name) const {
        const auto isIn = [&](const Sign& sign) { return !sign.called && name.find(sign.name) != name.npos; };
        return !name.empty() && std::ranges::any_of(_signs, isIn);
    }

    const Signs& _signs;
    Label _lastLabel;
};

std::vector<Thing> thingsIn(Node* part, const Signs& signs) {
    Look look(signs);
    if (part) look.at(part);
    return look.things;
}

}  // namespace

std::string sightOf(Node* part, const Signs& signs) {
    std::string line;
    for (const Thing& thing : thingsIn(part, signs)) line += (line.empty() ? "" : " | ") + thing.told;
    return line;
}

std::multiset<std::string> inventoryOf(Node* part) {
    std::multiset<std::string> all;
    for (const auto& [told, art] : thingsIn(part, ALL)) all.insert(art.empty() ? told : art);
    return all;
}

std::string picturesOf(Node* part) {
    std::set<std::string> names;
    for (const Thing& thing : thingsIn(part, ALL)) names.insert(thing.art);
    std::string line;
    for (const std::string& name : names) {
        const auto isOneOf = [&](std::string_view kind) { return name.starts_with(kind); };
        const bool isCommon = isOneOf("btn_") || isOneOf("blik_") || isOneOf("blackBack");
        if (!name.empty() && !isCommon) line += (line.empty() ? "" : " ") + name;
    }
    return line;
}

std::string pictureOf(const Node* node) {
    const auto* mesh = dynamic_cast<const engine::Mesh*>(node);
    return mesh && mesh->texture() ? mesh->texture()->name() : "";
}

Node* partCalled(std::string_view name) {
    Node* found = nullptr;
    player::visitVisible(global<Display>()->stage(), 0, [&](Node* node, int) {
        if (node->name() == name || pictureOf(node) == name) found = node;
    });
    return found;
}

int frameOf(Node* part, std::string_view name) {
    int frame = -1;
    player::visitVisible(part, 0, [&](Node* node, int) {
        const auto* movie = dynamic_cast<const Movie*>(node);
        if (frame < 0 && movie && movie->name() == name) frame = movie->frame();
    });
    return frame;
}

Node* topDialog() {
    const auto& dialogs = app()->screenManager->currentScreen->dialogs();
    return dialogs.empty() ? nullptr : dialogs.back()->content();
}

Node* bubble() {
    const Node* face = partCalled("bubble");
    return face ? face->parent() : nullptr;
}

std::string reminderText(TestGame& game, int id) {
    const auto& notes = game.device.notifications->notes();
    const auto note = std::ranges::find(notes, id, [](const auto& one) { return one.id; });
    return note == notes.end() ? "" : note->text;
}

std::vector<std::string> musicHeard(TestGame& game) {
    std::vector<std::string> files;
    for (const auto& player : game.device.audio->musicPlayers)
        if (!player->file.empty()) files.push_back(player->file);
    return files;
}

}  // namespace game
