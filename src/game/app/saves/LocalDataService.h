#pragma once
#include "core/Record.h"
#include "game/app/Framework.h"

namespace game {

/// Keeps one record of each type, each in a store of its own. On its way there a record rides in the player's
/// saved state, so that a prize and the mark that it was given reach the disk together.
class LocalDataService : public Object {
public:
    /// A new one when none was saved.
    template <typename T>
    T loadVOByClass() const {
        return fromValue<T>(load(typeName<T>()));
    }

    template <typename T>
    void saveVO(const T& vo) const {
        save(typeName<T>(), toValue(vo));
    }

private:
    static Value load(std::string_view name);
    static void save(std::string_view name, Value record);
};

}  // namespace game
