#pragma once
#include <functional>
#include <string>
#include <vector>

/// Measures what runs in every frame. The software driver drops the drawing, so that our own time is left.
namespace bench {

/// The time that the main thread itself has worked, whatever else the machine does.
double workedMilliseconds();

/// That of one call, as the median of many; the first ones only warm up.
double median(int frames, const std::function<void()>& frame);

/// How often memory was asked for since the start of the program.
long allocations();

void print(const std::string& name, double value, const std::string& unit);

void sprites();
void still();
void movies();
void texts();
void level();  // like a level with a dialog over it
void json();
void saves();
void sync();     // the merge of all levels with the server's
void album();    // a gift of treasures
void board();    // a level at rest, its greatest blast, its opening, and moves without the show
void map();      // its opening early and late in the game, and a throw
void place();    // the build event's, beside the map
void levels();   // a page of the level editor's list
void offers();   // the turning wheel, and the moving cards of the machine
void frames();   // late in the game with all events on: the longest of each part of an evening
void screens();  // the whole game changes screens

/// As many pictures with SDL's own renderer, which needs no tree: prints how our time compares. Each picture
/// is turned by so many degrees more than the one before.
void sdl(const std::string& scene, size_t images, double ours, double turn = 0);

}  // namespace bench
