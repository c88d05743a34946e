#pragma once

#include <cstdint>

namespace engine {

// Base class of everything in the scene tree: scene objects, transforms and components. Refer to them by Ref<T>, which
// becomes null when the object is destroyed. Only for the main thread.
class Object {
public:
    virtual ~Object();
    Object& operator=(const Object&) = delete;

protected:
    Object();
    Object(const Object&) : Object() {} // a copy has its own identity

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

// A weak pointer to an Object, which becomes null when it is destroyed. As cheap to copy as two integers.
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
