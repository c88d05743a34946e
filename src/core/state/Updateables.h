#pragma once

#include <algorithm>
#include <cstddef>
#include <vector>

namespace game {

// What registers with the root object for a call in each frame that isn't a scene object.

class IBehaviourUpdateable { // before the scene
public:
    virtual ~IBehaviourUpdateable() = default;
    virtual void BehaviourUpdate() = 0;
};

class IPostUpdateable { // last, after the scene, the cameras, the panels and the sound
public:
    virtual ~IPostUpdateable() = default;
    virtual void PostUpdate() = 0;
};

class IBehaviourLateUpdateable { // after the animations of the frame
public:
    virtual ~IBehaviourLateUpdateable() = default;
    virtual void BehaviourLateUpdate() = 0;
};

// Those that registered for one of these calls. What is added while they are called has its turn in the next frame;
// what is removed isn't called any more.
template <class T>
class UpdateableList {
public:
    void Add(T& object) { _objects.push_back(&object); }
    void Remove(T& object) { // the first time that it is there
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
