#pragma once
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/saves/IAppDataDriven.h"
#include "game/app/saves/SavedField.h"

namespace game {

/// A slice that needs no more than a table of its fields. They are members of the slice itself, or of the
/// saved state where the whole game looks at them.
template <typename Holder>
class SavedSlice : public Object, public IAppDataDriven {
public:
    void init() override {}
    void write() override {
        for (const auto& field : _fields) field.write(holder(), store());
    }
    void read() override {
        for (const auto& field : _fields) field.read(holder(), store());
    }
    void clear() override {
        for (const auto& field : _fields) field.reset(holder());
    }

protected:
    explicit SavedSlice(std::vector<SavedField<Holder>> fields) : _fields(std::move(fields)) {}

    static AppData& data() { return *appData(); }
    static platform::Store* store() { return data().sharedObject; }

private:
    Holder& holder() {
        if constexpr (std::is_same_v<Holder, AppData>)
            return data();
        else
            return static_cast<Holder&>(*this);
    }

    const std::vector<SavedField<Holder>> _fields;
};

}  // namespace game
