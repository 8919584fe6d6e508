/*
 * Times the reading of JSON: a long list of movies, a thousand levels, and a single level picked
 * from that thousand.
 */
#include "core/Json.h"

#include "benchmarks/Bench.h"

namespace bench {

namespace {

// The first element stands before the loop, so no comma is left over: "7" three times gives
// [7,7,7]. A count below 1 still gives one element.
std::string listOf(const std::string& element, int count) {
    std::string text = "[" + element;
    for (int i = 1; i < count; ++i) text += "," + element;
    return text + "]";
}

}  // namespace

void json() {
    const std::string movies = listOf(
        R"({"id":"star_17","layers":[{"name":"body","keyframes":[{"x":12.75,"y":-3,"alpha":0.5}]}]})", 5600);
    print("read half a megabyte of movies", median(30, [&] { core::parseJson(movies); }), "ms");

    // 450 KB of small numbers, which are the most values that so many bytes can hold.
    const std::string levels = listOf(R"({"n":1,"m":25,"c":{"tm":)" + listOf("[0,1,1,1,2,1,1,1,0]", 9) +
                                          R"(,"t":)" + listOf("[8,3,4]", 30) + "}}",
                                      1000);
    print("read a thousand levels", median(30, [&] { core::parseJson(levels); }), "ms");
    const auto readOne = [&] {
        // The outline keeps "c" as text, so of the levels' contents just those of element 500 are
        // parsed.
        core::parseJson(core::outlineJson(levels, 2).value().list()[500]["c"].text());
    };
    print("read one of a thousand levels", median(30, readOne), "ms");
}

}  // namespace bench
