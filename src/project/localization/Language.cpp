/*
 * Lets actions wait for the texts: safeExecute() runs them at once or leaves them for init() to
 * release.
 */
#include "project/localization/Language.h"

#include "teskFramework/Framework.h"

namespace game {

namespace {

struct Texts {
    bool areLoaded = false;
    EventSender<> loaded;
};

}  // namespace

std::string Language::getText(std::string_view key, const std::optional<std::string>&,
                              const std::optional<std::string>&) {
    return std::string(key);
}

bool Language::isInited() { return singleton<Texts>()->areLoaded; }

void Language::safeExecute(Callback<> action) {
    // A waiting action is listened for once, on behalf of its own owner.
    if (isInited())
        action();
    else
        singleton<Texts>()->loaded.listenOnce(on(action.owner(), [action] { action(); }));
}

void Language::init() {
    // Set before the dispatch, so that a listener which calls safeExecute() again runs at once.
    singleton<Texts>()->areLoaded = true;
    singleton<Texts>()->loaded.dispatch();
}

}  // namespace game
