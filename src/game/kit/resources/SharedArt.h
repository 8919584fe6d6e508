#pragma once
#include "game/app/Framework.h"
#include "game/kit/resources/ResourceLoadLibrary.h"

namespace game {

class SpecialResourceManager;

/// A set that is loaded once, however many show it, and goes with the last who holds it:
///     _art = SharedArt::of(lantern::set());     // a Ref<SharedArt>
///     listen(_art->changed, on<&LanternIcon::refresh>(this));
/// What was drawn from it keeps its own pictures.
class SharedArt : public Object {
public:
    /// The same set is the same object. One that has failed is tried again.
    static SharedArt* of(const ResourceLoadLibrary& set);
    /// Only looks: nothing when nobody holds it.
    static SharedArt* find(const ResourceLoadLibrary& set);
    /// One that is on its way, or nothing.
    static SharedArt* findLoading();

    enum State { LOADING, READY, FAILED };
    State state() const { return _state; }
    EventSender<> changed{this};  // it is no longer LOADING

    // Nothing before it is READY.
    Atlas* atlas() const;
    LibraryFrondel* library() const;

    explicit SharedArt(ResourceLoadLibrary set) : _set(std::move(set)) {}

protected:
    ~SharedArt() override;

private:
    void load();
    void onLoaded();
    void freeLoader();

    ResourceLoadLibrary _set;
    Ref<SpecialResourceManager> _loader;
    State _state = FAILED;
};

}  // namespace game
