/*
 * Hands the services to the context under their interface types, which are what the game looks
 * them up by.
 */
#include "platform/Platform.h"

#include "core/Context.h"

namespace platform {

void Platform::putInto(core::Context& context) const {
    context.set<Time>(time);
    context.set<Files>(files);
    context.set<Device>(device);
    context.set<App>(app);
    context.set<Audio>(audio);
    context.set<Http>(http);
    context.set<Stores>(stores);
    context.set<RemoteValues>(remoteValues);
}

}  // namespace platform
