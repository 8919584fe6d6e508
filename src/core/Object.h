#pragma once
#include <cstddef>
#include <new>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "core/TypeName.h"

/// Objects of the game end inside their own callbacks all the time: a dialog closes in the tap that its own
/// button reports. So the logical end (`destroy`, `dispose`) and the end of the memory are two things, and no
/// object is freed while game code runs. The last `Ref` only puts it into a bin that the main loop empties at
/// the end of every turn: `this`, and every pointer taken in this turn, stays good until then.
///
/// Fields are `Ref` (owns) or `Weak` (looks). Parameters, results and local variables are plain pointers:
///     Image* star = make<Image>(texture);     // lives on because a parent takes it in the same turn
///     addChild(star);
namespace core {

/// What is known of a class: its name, and how many of its objects live.
struct ClassRecord {
    std::string_view name;
    int alive = 0;
    ClassRecord* next = nullptr;

    explicit ClassRecord(std::string_view className);
};

template <typename T>
ClassRecord& classRecord() {
    static ClassRecord record{typeName<T>()};
    return record;
}

class Object {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    /// The class's name without its namespace, as error reports and stores show it.
    std::string_view className() const { return _class->name; }

    /// Whether it has said that it is over: what was tied to its life is not called any more.
    bool isRetired() const { return _isRetired; }

protected:
    /// Only stores arguments: whatever draws, connects or calls an overridable step belongs in `build`.
    Object();
    virtual ~Object();

    /// Called once by `make`, after all constructors. An override calls its base's first.
    virtual void build() {}

    /// Whether the logical end came. What must be ended by its owner overrides this, and a developer build
    /// names every object whose memory goes before.
    virtual bool hasEnded() const { return true; }
    void retire() { _isRetired = true; }

private:
    struct Watch {
        Object* object;
        int watchers = 1;
    };

    void retain() { ++_references; }
    void release() {
        if (--_references == 0 && !_isBeyondBin) throwIntoBin();
    }
    void throwIntoBin();
    void freeMemory(bool isGameOver);
    Watch* watch();
    static void unwatch(Watch* watch);

    ClassRecord* _class;
    Watch* _watch = nullptr;
    int _references = 0;
    bool _isBeyondBin = true;  // while it is being made, lies in the bin, or is being freed
    bool _isRetired = false;

    template <typename T>
    friend class Ref;
    template <typename T>
    friend class Weak;
    template <typename T, typename... Arguments>
    friend auto make(Arguments&&... arguments);
    friend void emptyBin(bool);
    friend class Making;
};

/// Ends the memory of all objects that nobody owns any more. Only the main loop calls it, between two turns.
/// Names those that should have ended before, unless the whole game ends.
void emptyBin(bool isGameOver = false);

/// How many objects of each class live, for tests of leaks; sorted by name, without zeros.
std::vector<std::pair<std::string_view, int>> livingObjects();

[[noreturn]] void throwNoObject();

/// The object that a pointer belongs to, also when it points to a plain interface.
template <typename T>
Object* objectOf(T* pointer) {
    if constexpr (std::is_convertible_v<T*, const Object*>) {
        return const_cast<Object*>(static_cast<const Object*>(pointer));
    } else {
        const auto* object = dynamic_cast<const Object*>(pointer);
        if (pointer && !object) throwNoObject();
        return const_cast<Object*>(object);
    }
}

/// Owns: the object lives at least as long. Takes objects and plain interfaces, which may still be incomplete
/// where a field is declared.
template <typename T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    template <typename U>
    requires std::is_convertible_v<U*, T*> Ref(U* pointer)
        : _pointer(pointer), _object(pointer ? objectOf(pointer) : nullptr) {
        retain();
    }
    Ref(const Ref& other) : _pointer(other._pointer), _object(other._object) { retain(); }
    Ref(Ref&& other) noexcept
        : _pointer(std::exchange(other._pointer, nullptr)), _object(std::exchange(other._object, nullptr)) {}
    template <typename U>
    requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>) Ref(const Ref<U>& other)
        : _pointer(other._pointer), _object(other._object) {
        retain();
    }
    ~Ref() {
        if (_object) _object->release();
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(_pointer, other._pointer);
        std::swap(_object, other._object);
        return *this;
    }

    T* get() const { return _pointer; }
    operator T*() const { return _pointer; }
    T* operator->() const { return _pointer; }
    T& operator*() const { return *_pointer; }

private:
    void retain() const {
        if (_object) _object->retain();
    }

    T* _pointer = nullptr;
    Object* _object = nullptr;

    template <typename U>
    friend class Ref;
};

/// Looks: finds the object as long as its memory lives, then nothing.
template <typename T>
class Weak {
public:
    Weak() = default;
    Weak(std::nullptr_t) {}
    template <typename U>
    requires std::is_convertible_v<U*, T*> Weak(U* pointer)
        : _pointer(pointer), _watch(pointer ? objectOf(pointer)->watch() : nullptr) {}
    template <typename U>
    requires std::is_convertible_v<U*, T*> Weak(const Ref<U>& ref) : Weak(ref.get()) {}
    Weak(const Weak& other) : _pointer(other._pointer), _watch(other._watch) {
        if (_watch) ++_watch->watchers;
    }
    Weak(Weak&& other) noexcept
        : _pointer(std::exchange(other._pointer, nullptr)), _watch(std::exchange(other._watch, nullptr)) {}
    ~Weak() {
        if (_watch) Object::unwatch(_watch);
    }
    Weak& operator=(Weak other) noexcept {
        std::swap(_pointer, other._pointer);
        std::swap(_watch, other._watch);
        return *this;
    }

    T* get() const { return _watch && _watch->object ? _pointer : nullptr; }
    operator T*() const { return get(); }
    T* operator->() const { return get(); }

private:
    T* _pointer = nullptr;
    Object::Watch* _watch = nullptr;
};

/// Tells the constructor of `Object` that `make` is at work, and for which class.
class Making {
public:
    Making(void* memory, size_t size, ClassRecord& record);
    Making(const Making&) = delete;
    Making& operator=(const Making&) = delete;
    ~Making();

private:
    friend class Object;
    static Making* _innermost;

    std::byte* _start;
    size_t _size;  // 0 once the object has begun, so that none of its members passes for it
    ClassRecord& _class;
    Making* _outer;
};

/// The only way to an object: never a member, never on the stack, never `new`.
template <typename T, typename... Arguments>
auto make(Arguments&&... arguments) {
    static_assert(alignof(T) <= __STDCPP_DEFAULT_NEW_ALIGNMENT__);
    void* memory = ::operator new(sizeof(T));
    T* object = nullptr;
    try {
        const Making making{memory, sizeof(T), classRecord<T>()};
        object = ::new (memory) T(std::forward<Arguments>(arguments)...);
    } catch (...) {
        ::operator delete(memory, sizeof(T));
        throw;
    }
    static_cast<Object*>(object)->_isBeyondBin = false;
    Ref<T> ref = object;
    static_cast<Object*>(object)->build();
    return ref;
}

}  // namespace core
