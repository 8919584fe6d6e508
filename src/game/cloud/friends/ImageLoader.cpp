#include "game/cloud/friends/ImageLoader.h"

namespace game {

namespace {

constexpr size_t MOST_PICTURE_BYTES = 2 << 20;
constexpr int LARGEST_SENT = 2048, LARGEST_KEPT = 256;  // pixels of the longer side

/// A few bytes can stand for a picture that fills the memory, so it is measured first.
std::optional<Bitmap> readPhoto(std::string_view bytes) {
    const auto size = measurePicture(bytes);
    if (!size) return {};
    const int longer = std::max(size->width, size->height);
    auto photo = longer <= LARGEST_SENT ? decodePicture(bytes) : std::nullopt;
    if (!photo || longer <= LARGEST_KEPT) return photo;
    const auto shrunk = [=](int side) { return std::max(1, side * LARGEST_KEPT / longer); };
    return scaled(*photo, shrunk(photo->width), shrunk(photo->height));
}

}  // namespace

void ImageLoader::loadImages(People friendsToLoad, Callback<People> done) {
    cancel();
    _people = std::move(friendsToLoad);
    _done = std::move(done);
    load(0);
}

/// The address goes to the network and nowhere else: whatever it says, it names no file.
void ImageLoader::load(size_t index) {
    if (index == _people.size()) {
        std::erase_if(_people, [](const FriendData& person) { return !person.bitmap; });
        return _done(std::exchange(_people, {}));
    }
    const platform::Request request{.url = std::exchange(_people[index].pictureURL, {}),
                                    .followsRedirects = true,
                                    .mostBytes = MOST_PICTURE_BYTES};
    _download = global<platform::Http>()->send(request, on(this, [this, index](const platform::Reply& reply) {
                                                   if (reply.isOk())
                                                       _people[index].bitmap = readPhoto(reply.body);
                                                   load(index + 1);
                                               }));
}

}  // namespace game
