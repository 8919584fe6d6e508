/*
 * Plays the web server for tests. Addresses are looked up whole, query included, and the reply
 * goes through the Time of the context, so that clock decides when it comes.
 */
#pragma once
#include <map>

#include "core/Context.h"
#include "platform/Http.h"

namespace engine {

/// Answers with what a test put there, after the time it asks for.
class ServerOfFiles : public platform::Http {
public:
    struct File {
        platform::Reply reply;
        double milliseconds = 1;
    };
    std::map<std::string, File> files;

    void put(const std::string& address, std::string body, double milliseconds = 1) {
        files[address] = {{200, std::move(body), ""}, milliseconds};
    }

    platform::Job send(const platform::Request& request, platform::Callback<platform::Reply> done) override {
        const auto found = files.find(request.url);
        // Copied, so a later put does not change an answer under way. An unknown address gets 404
        // after the default 1 ms.
        const File file = found == files.end() ? File{{404, "", ""}} : found->second;
        return core::global<platform::Time>()->after(
            file.milliseconds, core::always([done = std::move(done), reply = file.reply] { done(reply); }));
    }
};

}  // namespace engine
