#pragma once
// Nothing calls it yet: it is for libraries that bring atlases of their own, in one archive.
#include "engine/gfx/Bitmap.h"
#include "frondel/archive/Executor.h"
#include "frondel/archive/Source.h"

namespace frondel::archive {

/// A picture that has been decoded.
class LoadedImage : public Object {
public:
    explicit LoadedImage(engine::Bitmap bitmap) : _bitmap(std::move(bitmap)) {}

    /// Nothing after `unload`.
    const engine::Bitmap* bitmap() const { return _bitmap ? &*_bitmap : nullptr; }
    void unload() { _bitmap.reset(); }

private:
    std::optional<engine::Bitmap> _bitmap;
};

/// Decodes pictures beside the game, as tasks of an executor; without one, each at once. The futures succeed
/// with a `LoadedImage`.
class ImageLoader {
public:
    ImageLoader() = delete;

    static Future* loadFromBytes(std::string bytes, Executor* executor = nullptr);
    static Future* loadFromUrl(std::string url, Executor* executor = nullptr);

private:
    static Future* load(Source source, Executor* executor);
};

}  // namespace frondel::archive
