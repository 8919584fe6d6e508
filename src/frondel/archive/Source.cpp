/*
 * Makes the two kinds of source: one hands over bytes that it already holds, within the call; the
 * other fetches them over HTTP and goes on when the reply is there.
 */
#include "frondel/archive/Source.h"

#include "core/Context.h"
#include "core/Text.h"
#include "platform/Http.h"

namespace frondel::archive {

Source sourceOfBytes(std::string bytes) {
    // Shared, as tasks are copied.
    return [bytes = std::make_shared<const std::string>(std::move(bytes))](FutureTask*, const auto& step) {
        step(*bytes);
    };
}

Source sourceOfUrl(std::string url, Callback<size_t> onArrived) {
    return [=](FutureTask* future, const auto& step) {
        const auto onReply = future->monitoredCallback([=](const platform::Reply& reply) {
            if (!reply.isOk()) {
                const auto why = reply.problem.empty() ? core::join("status ", reply.status) : reply.problem;
                return future->fail(core::join(platform::withoutQuery(url), ": ", why));
            }
            // Told once, with the size of the whole body, before the step begins to work on it.
            onArrived(reply.body.size());
            step(reply.body);
        });
        core::global<platform::Http>()
            ->send({.url = url, .followsRedirects = true}, core::always(onReply))
            .detach();
    };
}

}  // namespace frondel::archive
