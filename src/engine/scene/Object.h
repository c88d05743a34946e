#pragma once

#include <cstdint>

namespace engine {

// What the scene tree owns and others point at: scene objects, transforms and components. Hold it as Ref<T>, which is
// empty once the object is destroyed. Main thread only.
class Object {
public:
    virtual ~Object();
    Object& operator=(const Object&) = delete;

protected:
    Object();
    Object(const Object&) : Object() {} // a copy is another object

private:
    template <class T>
    friend class Ref;

    struct Slot {
        Object* object;
        std::uint32_t generation;
    };
    static Object* Find(std::uint32_t slot, std::uint32_t generation) {
        return slot < _slotCount && _slots[slot].generation == generation ? _slots[slot].object : nullptr;
    }

    static Slot* _slots;
    static std::uint32_t _slotCount;
    std::uint32_t _slot;
};

// A pointer that knows when its object is gone. As cheap to copy as two integers.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) {
        if (object) {
            _slot = static_cast<Object*>(object)->_slot;
            _generation = Object::_slots[_slot].generation;
        }
    }
    Ref(T& object) : Ref(&object) {}

    T* Get() const { return static_cast<T*>(Object::Find(_slot, _generation)); }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    explicit operator bool() const { return Get() != nullptr; }
    bool operator==(const Ref&) const = default;

private:
    std::uint32_t _slot = UINT32_MAX;
    std::uint32_t _generation = 0;
};

} // namespace engine
