#pragma once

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

} // namespace game
