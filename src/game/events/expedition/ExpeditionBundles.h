#pragma once
#include "game/calendar/EventBundle.h"
#include "game/kit/resources/ResourceMapper.h"

namespace game {

/// What the expedition downloads: its interface, and a bundle for each house. Only the house that is due is
/// waited for; one that the player has met stays at hand, since he may still see it.
class ExpeditionBundles : public Object {
public:
    /// This house is due. Ask at each refresh.
    void fetch(const std::string& house);
    bool areThere() const;
    int progress() const;  // percent
    EventSender<> changed{this};

    // Sets for screens and dialogs: what all houses share, and of one house its invitation, the place itself,
    // and what stands around its levels.
    ResourceLoadLibrary ui() const;
    ResourceLoadLibrary welcome(const std::string& house) const;
    ResourceLoadLibrary location(const std::string& house) const;
    ResourceLoadLibrary level(const std::string& house) const;
    BackgroundData rooms(const std::string& house) const;  // the house cut open
    BackgroundData levelBackground(const std::string& house) const;
    /// The address of a file.
    std::string music(const std::string& house, std::string_view id) const;

protected:
    void build() override;

private:
    void require(const std::string& name, EventBundle::Files files);
    std::vector<EventBundle*> due() const;
    const EventBundle* of(const std::string& house) const;
    ResourceLoadLibrary set(const std::string& house, const std::string& part) const;

    std::map<std::string, Ref<EventBundle>> _all;
    std::string _dueHouse;
};

}  // namespace game
