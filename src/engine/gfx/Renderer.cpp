/*
 * Turns the lists of a Painter into OpenGL calls. draw() first brings the pixels that still wait
 * for the pages in use to the GPU, then clears the target, sends the corners and goes through the
 * calls. Pages are filled by uploadRows(), in slices from upload() or at once from uploadAll().
 * The layout that sendVertices() binds stays bound for the index buffer and the draw calls, so
 * this order must hold. After a loss of the context, restoreAfterLoss() builds the shaders,
 * buffers and pages again.
 */
#include "engine/gfx/Renderer.h"

#include <GLES3/gl3.h>
#include <bit>
#include <chrono>

#include "core/Context.h"
#include "core/Error.h"
#include "core/Text.h"
#include "platform/Time.h"

namespace engine {

namespace {

// The projection has a negative y, so the stage's 0, 0 lands at -1, 1, the top left, and y grows
// downwards.
constexpr const char* VERTEX_SHADER = R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 pixel;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 offset;
uniform vec2 projection;
out vec2 at;
out lowp vec4 multiply, add;
void main() {
    gl_Position = vec4(place * projection + vec2(-1.0, 1.0), 0.0, 1.0);
    at = pixel;
    multiply = color;
    add = offset;
})";

// Colours come multiplied by their alpha, so constants are as well, and no channel may grow beyond it.
constexpr const char* FRAGMENT_SHADER = R"(
precision mediump float;
uniform sampler2D page;
in highp vec2 at;  // phones take "mediump" at its word, and would miss the pixel on a large page
in lowp vec4 multiply, add;
out vec4 result;
#ifdef FILTER
uniform vec4 filter_[3];
#endif

// One look at the page blends two of its pixels each way. Where more fall on one of the screen, as in small
// texts, four looks take them all in: sharper than a smaller copy of the page, and without its memory.
// They stay within a pixel of the place, since pictures have only so much room around them.
vec4 look() {
    highp vec2 size = vec2(textureSize(page, 0));
    highp vec2 dx = dFdx(at), dy = dFdy(at), right = dx * size, down = dy * size;
    highp vec2 reach = clamp((sqrt(right * right + down * down) - 1.5) / 2.0, 0.0, 1.0);
    int looks = reach == vec2(0.0) ? 1 : 4;
    vec4 sum = vec4(0.0);
    for (int i = 0; i < looks; ++i)
        sum += textureGrad(page, at + reach / size * vec2(2 * (i & 1) - 1, (i & 2) - 1), dx, dy);
    return sum / float(looks);
}

void main() {
    vec4 texel = look();
    vec4 color = vec4(clamp(texel.rgb * multiply.rgb + add.rgb * texel.a, 0.0, texel.a), texel.a);
#ifdef FILTER
    color.rgb = clamp(vec3(dot(filter_[0], color), dot(filter_[1], color), dot(filter_[2], color)), 0.0, color.a);
#endif
    result = color * multiply.a;
})";

// GL joins the sources into one text in their order. A failure throws with the log of the GPU, cut
// to what fits into 512 bytes.
unsigned compile(GLenum kind, std::initializer_list<const char*> sources) {
    const unsigned shader = glCreateShader(kind);
    glShaderSource(shader, static_cast<int>(sources.size()), sources.begin(), nullptr);
    glCompileShader(shader);
    int isCompiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isCompiled);
    if (isCompiled) return shader;
    char problem[512] = "";
    glGetShaderInfoLog(shader, sizeof problem, nullptr, problem);
    throw Error(join("The GPU refuses a shader: ", problem));
}

unsigned link(const char* options) {
    const unsigned program = glCreateProgram();
    const unsigned vertex = compile(GL_VERTEX_SHADER, {VERTEX_SHADER});
    // The version has to stand first in a shader, so the options go between it and the body.
    const unsigned fragment = compile(GL_FRAGMENT_SHADER, {"#version 300 es\n", options, FRAGMENT_SHADER});
    glAttachShader(program, vertex);
    glAttachShader(program, fragment);
    glLinkProgram(program);
    // This only marks them: GL keeps an attached shader until its program goes.
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    return program;
}

// The indices match the locations in the vertex shader. Whole numbers arrive there as fractions:
// u, v and color from 0 to 1, offset from -1 to 1. The layout and its vertex buffer must be bound
// before, since GL notes the buffer down in the layout here.
void describeVertex() {
    const auto field = [](unsigned index, int count, GLenum type, bool isFraction, size_t offset) {
        glEnableVertexAttribArray(index);
        glVertexAttribPointer(index, count, type, isFraction, sizeof(Vertex),
                              reinterpret_cast<void*>(offset));
    };
    field(0, 2, GL_FLOAT, false, offsetof(Vertex, x));
    field(1, 2, GL_UNSIGNED_SHORT, true, offsetof(Vertex, u));
    field(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
    field(3, 4, GL_BYTE, true, offsetof(Vertex, offset));
}

// Swaps rows from the outside in: of 5 rows, 0 and 1 change places with 4 and 3, and row 2 stays.
void flip(Bitmap& bitmap) {
    for (int y = 0; y < bitmap.height / 2; ++y)
        std::swap_ranges(bitmap.at(0, y), bitmap.at(0, y) + 4 * bitmap.width,
                         bitmap.at(0, bitmap.height - 1 - y));
}

/// The system takes back the memory of a whole page so slowly that a frame would wait for it.
void letGoBesideGame(Bitmap pixels) {
    constexpr size_t SOON_GONE = 4 * 1024 * 1024;
    auto* time = core::global<platform::Time>();
    // Less than 1024 x 1024 pixels of four bytes, or no Time to hand them to: then they are freed
    // here, with the parameter.
    if (!time || pixels.pixels.size() < SOON_GONE) return;
    time->inBackground([kept = std::make_shared<Bitmap>(std::move(pixels))]() mutable { kept.reset(); },
                       nullptr)
        .detach();
}

}  // namespace

void Renderer::prepare() {
    const auto program = [](const char* options) {
        const unsigned name = link(options);
        // The plain shader has no filter_, so its location is -1; drawCall() sets the filter of
        // the other one alone.
        return Program{name, glGetUniformLocation(name, "projection"), glGetUniformLocation(name, "filter_")};
    };
    _plain = program("");
    _filtered = program("#define FILTER\n");
    // The new index buffer is empty. With the old count makeIndices() would return early and leave
    // it so.
    _indexedQuads = 0;
    glGenBuffers(1, &_indices);
    for (VertexBuffer& buffer : _buffers) {
        glGenVertexArrays(1, &buffer.layout);
        glGenBuffers(1, &buffer.name);
        glBindVertexArray(buffer.layout);
        glBindBuffer(GL_ARRAY_BUFFER, buffer.name);
        // A layout remembers its index buffer, so all three share this one, and makeIndices() can
        // fill it through whichever is bound.
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
        describeVertex();
    }
    glEnable(GL_BLEND);
}

Renderer::~Renderer() {
    glDeleteProgram(_plain.name);
    glDeleteProgram(_filtered.name);
    glDeleteBuffers(1, &_indices);
    for (const VertexBuffer& buffer : _buffers) {
        glDeleteBuffers(1, &buffer.name);
        glDeleteVertexArrays(1, &buffer.layout);
    }
}

void Renderer::draw(const Painter& painter, const View& view) {
    // First of all, or a call could show a page with rows still missing.
    for (const DrawCall& call : painter.calls()) uploadAll(*call.page);
    useView(view);
    sendVertices(painter.vertices());
    for (const DrawCall& call : painter.calls()) drawCall(call, painter, view);
    // The clip of the last call must not cut what is drawn or cleared afterwards.
    glDisable(GL_SCISSOR_TEST);
}

/// The GPU may still read what it was given for the last pictures, and fresh memory costs more than the copy:
/// so a few buffers take turns.
void Renderer::sendVertices(std::span<const Vertex> vertices) {
    // The front one moves to the back, so a buffer comes up again after the two others.
    std::ranges::rotate(_buffers, _buffers.begin() + 1);
    const VertexBuffer& buffer = _buffers.front();
    glBindVertexArray(buffer.layout);
    glBindBuffer(GL_ARRAY_BUFFER, buffer.name);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size_bytes()), vertices.data(),
                 GL_STREAM_DRAW);
    // This needs the layout bound above, through which the index buffer is reached. Four corners
    // make a quad.
    makeIndices(static_cast<int>(vertices.size() / 4));
}

void Renderer::useView(const View& view) {
    glViewport(view.left, view.bottom, view.width, view.height);
    // glClear obeys the scissor but not the viewport: with the scissor off, the margins are
    // cleared as well.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    // Clip space is 2 wide. A view of 800 pixels at scale 2 shows 400 units, and 400 * (2 * 2 /
    // 800) = 2 spans it. The minus below turns y around.
    const auto x = static_cast<float>(2 * view.scale / view.width);
    const auto y = static_cast<float>(-2 * view.scale / view.height);
    // Uniforms belong to their program, so both need the values.
    for (const Program& program : {_filtered, _plain}) {
        glUseProgram(program.name);
        glUniform2f(program.projection, x, y);
    }
}

void Renderer::drawCall(const DrawCall& call, const Painter& painter, const View& view) {
    if (call.quads == 0 || !call.page->_gpuName) return;  // without pixels a page is transparent, not black
    clip(call, view);
    // The colours are already multiplied by alpha, hence GL_ONE for the source. ADD keeps all of
    // what lies below; otherwise alpha covers its share of it.
    glBlendFunc(GL_ONE, call.blend == Blend::ADD ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
    glUseProgram(call.filter ? _filtered.name : _plain.name);
    // This goes to the program in use, so it follows glUseProgram. The three rows of four floats
    // lie in one piece and fill the three vec4.
    if (call.filter) glUniform4fv(_filtered.filter, 3, painter.filter(call.filter).rows()[0].data());
    glBindTexture(GL_TEXTURE_2D, call.page->_gpuName);
    // An offset in bytes into the index buffer: quad 10 starts at 4 * 6 * 10 = 240.
    const size_t start = sizeof(uint32_t) * 6 * call.firstQuad;
    glDrawElements(GL_TRIANGLES, 6 * call.quads, GL_UNSIGNED_INT, reinterpret_cast<void*>(start));
}

void Renderer::clip(const DrawCall& call, const View& view) const {
    if (!call.isClipped) return glDisable(GL_SCISSOR_TEST);
    // Edges are rounded, not sizes, so clips that share an edge on the stage share it in pixels
    // too.
    const auto pixel = [&](double unit) { return static_cast<int>(std::lround(unit * view.scale)); };
    const int left = pixel(call.clip.x), right = pixel(call.clip.right());
    const int top = pixel(call.clip.y), bottom = pixel(call.clip.bottom());
    glEnable(GL_SCISSOR_TEST);
    // GL counts from the bottom, the stage from the top. At scale 1.5 a clip with y 10 and height
    // 20 runs from 15 to 45; in a view 600 high without margins it starts at 600 - 45 = 555 and is
    // 30 high.
    glScissor(view.left + left, view.bottom + view.height - bottom, right - left, bottom - top);
}

// The pattern is the same for every picture, so the buffer is filled anew only when a picture has
// more quads than any before.
void Renderer::makeIndices(int quads) {
    if (quads <= _indexedQuads) return;
    // At least doubled, so that slowly growing pictures seldom come here: 40 quads after 30 make
    // room for 60.
    _indexedQuads = std::max(quads, 2 * _indexedQuads);
    std::vector<uint32_t> indices;
    indices.reserve(size_t{6} * _indexedQuads);
    // Two triangles for corners in the order of the letter Z. The second quad gets 4, 5, 6 and 6,
    // 5, 7.
    for (uint32_t first = 0; first < 4u * _indexedQuads; first += 4)
        for (const uint32_t corner : {0, 1, 2, 2, 1, 3}) indices.push_back(first + corner);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint32_t)),
                 indices.data(), GL_STATIC_DRAW);
}

Bitmap Renderer::drawToBitmap(const Painter& painter, const View& view) {
    // Whatever was bound is noted and bound again at the end; it need not be 0.
    int window = 0;
    unsigned target = 0, colors = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &window);
    glGenFramebuffers(1, &target);
    glGenRenderbuffers(1, &colors);
    glBindFramebuffer(GL_FRAMEBUFFER, target);
    glBindRenderbuffer(GL_RENDERBUFFER, colors);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, view.width, view.height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, colors);
    draw(painter, view);
    Bitmap bitmap{view.width, view.height};
    // Reading starts at 0, 0, so the view should have no margins. GL gives the bottom row first,
    // which flip() turns round.
    glReadPixels(0, 0, view.width, view.height, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.pixels.data());
    flip(bitmap);
    glBindFramebuffer(GL_FRAMEBUFFER, window);
    glDeleteFramebuffers(1, &target);
    glDeleteRenderbuffers(1, &colors);
    return bitmap;
}

void Renderer::upload(double milliseconds) {
    using std::chrono::steady_clock;
    constexpr int ROWS = 128;  // a slice of the widest page takes well under a millisecond
    const auto end = steady_clock::now() + std::chrono::duration<double, std::milli>(milliseconds);
    // The last slice of a page dispatches pageReady inside this loop. A listener must not bring
    // about forget() there, since that changes _pages.
    for (TexturePage* page : _pages)
        while (!page->isReady()) {
            // Asked before each slice: the last one may run past the end, and a time of 0 sends
            // nothing.
            if (steady_clock::now() >= end) return;
            uploadRows(*page, ROWS);
        }
}

// The rows are cut to the part at hand, so each turn normally finishes one part.
void Renderer::uploadAll(TexturePage& page) {
    while (!page.isReady()) uploadRows(page, page.height());
}

// Sends the next rows of the first waiting part. At least one part must be waiting; both callers
// ask isReady() first.
void Renderer::uploadRows(TexturePage& page, int rows) {
    if (!page._gpuName) {
        glGenTextures(1, &page._gpuName);
        glBindTexture(GL_TEXTURE_2D, page._gpuName);
        const auto longSide = static_cast<unsigned>(std::max(page.width(), page.height()));
        // The storage is fixed from here on, with its number of levels: 1024 x 512 gets
        // bit_width(1024) = 11, from 1024 down to 1.
        const int levels = page.hasMipMaps() ? static_cast<int>(std::bit_width(longSide)) : 1;
        glTexStorage2D(GL_TEXTURE_2D, levels, GL_RGBA8, page.width(), page.height());
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                        levels > 1 ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        for (const GLenum side : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
            glTexParameteri(GL_TEXTURE_2D, side, GL_CLAMP_TO_EDGE);
    }
    TexturePage::Part& part = page._waiting.front();
    // The last slice is shorter: 300 rows in slices of 128 go as 128, 128 and 44.
    rows = std::min(rows, part.pixels.height - part.rowsDone);
    glBindTexture(GL_TEXTURE_2D, page._gpuName);
    glTexSubImage2D(GL_TEXTURE_2D, 0, part.x, part.y + part.rowsDone, part.pixels.width, rows, GL_RGBA,
                    GL_UNSIGNED_BYTE, part.pixels.at(0, part.rowsDone));
    part.rowsDone += rows;
    if (part.rowsDone == part.pixels.height) {
        letGoBesideGame(std::move(part.pixels));
        page._waiting.erase(page._waiting.begin());
    }
    // The smaller copies are made from the whole page, so they wait for its last part. The texture
    // is still bound from above.
    if (page.isReady() && page.hasMipMaps()) glGenerateMipmap(GL_TEXTURE_2D);
    if (page.isReady()) pageReady.dispatch();
}

void Renderer::restoreAfterLoss() {
    prepare();
    for (TexturePage* page : _pages) {
        // The old name means nothing to the new context, so it is not deleted; 0 lets uploadRows()
        // create the texture anew.
        page->_gpuName = 0;
        page->_waiting.clear();
        Bitmap pixels = page->_source ? page->_source() : page->_copy;
        // Without pixels the page keeps the name 0, and drawCall() passes over it.
        if (pixels.pixels.empty()) continue;
        page->_waiting.push_back({std::move(pixels), 0, 0});
        uploadAll(*page);  // at once: all of them together may be more than a phone's memory holds
    }
}

void Renderer::forget(TexturePage* page) {
    // Off the list first, so that neither upload() nor restoreAfterLoss() meets a page that has
    // gone.
    std::erase(_pages, page);
    if (page->_gpuName) glDeleteTextures(1, &page->_gpuName);
}

}  // namespace engine
