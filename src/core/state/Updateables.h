#pragma once

#include <algorithm>
#include <cstddef>
#include <vector>

namespace game {

// Interfaces for objects outside the scene tree that the root object updates once per frame.

class IBehaviourUpdateable { // called before the scene's update
public:
    virtual ~IBehaviourUpdateable() = default;
    virtual void BehaviourUpdate() = 0;
};

class IPostUpdateable { // called last: after the scene, cameras, panels and sound
public:
    virtual ~IPostUpdateable() = default;
    virtual void PostUpdate() = 0;
};

class IBehaviourLateUpdateable { // called after the frame's animations
public:
    virtual ~IBehaviourLateUpdateable() = default;
    virtual void BehaviourLateUpdate() = 0;
};

// A list of objects that are updated once per frame. Objects that are added during an update are called from the next
// frame on; removed ones aren't called any more.
template <class T>
class UpdateableList {
public:
    void Add(T& object) { _objects.push_back(&object); }
    void Remove(T& object) { // removes only the first registration
        const auto found = std::find(_objects.begin(), _objects.end(), &object);
        if (found == _objects.end())
            return;
        if (_calling)
            *found = nullptr;
        else
            _objects.erase(found);
    }
    void Call(void (T::*update)()) {
        _calling = true;
        for (std::size_t i = 0, count = _objects.size(); i < count; ++i)
            if (T* object = _objects[i])
                (object->*update)();
        _calling = false;
        std::erase(_objects, nullptr);
    }

private:
    std::vector<T*> _objects;
    bool _calling = false;
};

} // namespace game
