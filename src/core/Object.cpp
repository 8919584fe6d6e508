/*
 * Counts the living objects of each class, checks how they are created and puts off their
 * deletion. A Making announces the memory and the class of the object about to be built, and the
 * constructor of Object claims it. What is thrown into the bin stays whole until `emptyBin` finds
 * it without references and deletes it.
 */
#include "core/Object.h"

#include <algorithm>

#include "core/Error.h"
#include "core/Log.h"

namespace core {

namespace {

ClassRecord* firstClass = nullptr;

std::vector<Object*>& bin() {
    static std::vector<Object*> objects;
    return objects;
}

}  // namespace

ClassRecord::ClassRecord(std::string_view className)
    : name(className), next(std::exchange(firstClass, this)) {}

std::vector<std::pair<std::string_view, int>> livingObjects() {
    std::vector<std::pair<std::string_view, int>> living;
    for (const ClassRecord* record = firstClass; record; record = record->next)
        if (record->alive != 0) living.emplace_back(record->name, record->alive);
    std::ranges::sort(living);
    return living;
}

void throwNoObject() { throw Error("Only an object can be owned or watched"); }

Making* Making::_innermost = nullptr;

Making::Making(void* memory, size_t size, ClassRecord& record)
    : _start(static_cast<std::byte*>(memory)), _size(size), _class(record), _outer(_innermost) {
    _innermost = this;
}

// Creations nest: when a constructor makes another object, the outer Making is current again
// afterwards.
Making::~Making() { _innermost = _outer; }

Object::Object() {
    Making* making = Making::_innermost;
    const auto* here = reinterpret_cast<const std::byte*>(this);
    if (!making || here < making->_start || here >= making->_start + making->_size)
        throw Error("An object was created without make");
    // The memory can be claimed once: a second Object inside it, such as a member, finds size 0
    // and throws.
    making->_size = 0;
    _class = &making->_class;
    ++_class->alive;
}

Object::~Object() {
    --_class->alive;
    if (!_watch) return;
    _watch->object = nullptr;
    // Gives up the object's own share; the Watch lives on until the last watcher lets go.
    unwatch(_watch);
}

void Object::throwIntoBin() {
    _isBeyondBin = true;
    bin().push_back(this);
}

void Object::freeMemory(bool isGameOver) {
    if (!isGameOver && !hasEnded()) log(Level::WARNING, className(), " was dropped before its end");
    if (_watch) _watch->object = nullptr;  // first, so that nobody finds it half gone
    delete this;
}

Object::Watch* Object::watch() {
    if (!_watch) _watch = new Watch{this};
    ++_watch->watchers;
    return _watch;
}

void Object::unwatch(Watch* watch) {
    if (--watch->watchers == 0) delete watch;
}

void emptyBin(bool isGameOver) {
    // One by one: while an object goes, what it owned falls into the bin, or somebody empties it.
    auto& objects = bin();
    while (!objects.empty()) {
        Object* object = objects.back();
        objects.pop_back();
        // Somebody may have taken hold of it again since it was thrown in; then it stays alive and
        // its flag is cleared.
        if (object->_references == 0)
            object->freeMemory(isGameOver);
        else
            object->_isBeyondBin = false;
    }
}

}  // namespace core
