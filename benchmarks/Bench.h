#pragma once
#include <functional>
#include <string>
#include <vector>

/// Measures what runs in every frame. The software driver drops the drawing, so that our own time is left.
namespace bench {

/// Milliseconds of one call, as the median of many; the first ones only warm up.
double median(int frames, const std::function<void()>& frame);

/// How often memory was asked for since the start of the program.
long allocations();

void print(const std::string& name, double value, const std::string& unit);

void sprites();
void still();
void movies();
void texts();
void level();                                                 // like a level with a dialog over it
void saves();
void screens();                                               // the whole game changes screens
void sdl(const std::string& scene, int images, double ours);  // the same with SDL's own renderer

}  // namespace bench
