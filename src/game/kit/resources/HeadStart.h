#pragma once
#include "game/kit/resources/ResourceLoadLibrary.h"
#include "game/kit/views/Controller.h"

namespace game {

class SpecialResourceManager;

/// Reads the incoming screen's sets while the curtain still closes over the one before it. Whoever loads the
/// same sets before this ends shares them.
class HeadStart : public Controller {
public:
    explicit HeadStart(std::vector<ResourceLoadLibrary> sets) : _sets(std::move(sets)) {}

    /// At once when all is there. What can't be read is left to the load itself, which tells of it.
    void whenRead(Callback<> go);

    void destroy() override;

protected:
    void build() override;

private:
    void onRead();

    std::vector<ResourceLoadLibrary> _sets;
    Ref<SpecialResourceManager> _reading;
    bool _isRead = false;
    Callback<> _go;
};

}  // namespace game
