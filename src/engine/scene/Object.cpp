#include "engine/scene/Object.h"

#include <vector>

namespace engine {
namespace {

// Tracks the free slots of the table by which Ref finds objects. It's never destroyed, since it must outlive all
// objects, including static ones.
struct ObjectSlots {
    std::vector<std::uint32_t> free;
    std::uint32_t capacity = 0;
};
ObjectSlots& GetObjectSlots() {
    static ObjectSlots* slots = new ObjectSlots;
    return *slots;
}

} // namespace

Object::Slot* Object::_slots = nullptr;
std::uint32_t Object::_slotCount = 0;

Object::Object() {
    ObjectSlots& slots = GetObjectSlots();
    if (!slots.free.empty()) {
        _slot = slots.free.back();
        slots.free.pop_back();
    } else {
        if (_slotCount == slots.capacity) {
            slots.capacity = slots.capacity ? slots.capacity * 2 : 1024;
            Slot* grown = new Slot[slots.capacity]();
            for (std::uint32_t i = 0; i < _slotCount; ++i)
                grown[i] = _slots[i];
            delete[] _slots;
            _slots = grown;
            slots.free.reserve(slots.capacity);
        }
        _slot = _slotCount++;
    }
    _slots[_slot].object = this;
}

Object::~Object() {
    _slots[_slot].object = nullptr;
    ++_slots[_slot].generation;
    GetObjectSlots().free.push_back(_slot);
}

} // namespace engine
