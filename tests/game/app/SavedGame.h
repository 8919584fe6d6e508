#pragma once
#include <gmock/gmock.h>
#include <memory>

#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "platform/FileStores.h"
#include "platform/fake/FakePlatform.h"

namespace game {

/// The saved state alone, without the game around it, on a device that a test makes fail.
class SavedGame : public testing::Test {
protected:
    ~SavedGame() override {
        data = nullptr;
        emptyBin();
        EXPECT_THAT(errors, testing::IsEmpty());
    }

    /// A program starts, after a kill if there was one before. Files stay, and fail no more, unless
    /// `prepare` sees to that.
    void start(const std::function<void()>& prepare = [] {}) {
        if (data) {
            const auto ended = std::exchange(context, newProgram());
            const auto before = std::exchange(device, platform::makeFakePlatform(*context));
            device.files->takeStorageOf(*before.files);
            device.time->setNow(before.time->now());
        }
        context->enter([&] {
            prepare();
            data = make<AppData>();
            app()->data = data;
            data->initialize();
        });
        device.time->advance(1);
    }

    /// Something happens in the game: a touch, a reply, a frame.
    void play(const std::function<void()>& work) {
        context->enter(work);
        device.time->advance(1);
    }

    /// What the next start would find.
    Ref<platform::Store> reopen() {
        Ref<platform::Store> store;
        context->enter([&] { store = make<platform::FileStores>(device.files, device.time)->open("kvl"); });
        return store;
    }
    Value saved(std::string_view key) {
        const Value* found = reopen()->find(key);
        return found ? *found : Value();
    }

    /// A save as an older version, or a bad disk, has left it.
    void putSave(const Value& content) {
        device.files->put(platform::Root::STORAGE, "stores/kvl.json", toJson(content, JsonForm::EXACT));
    }

    std::vector<std::string> errors;
    std::unique_ptr<Context> context = newProgram();
    platform::FakePlatform device = platform::makeFakePlatform(*context);
    Ref<AppData> data;

private:
    std::unique_ptr<Context> newProgram() {
        auto program = std::make_unique<Context>();
        program->report = [this](const std::exception& error) { errors.emplace_back(error.what()); };
        return program;
    }
};

}  // namespace game
