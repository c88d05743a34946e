#pragma once

namespace game {

// What the root object, the field and the menus drive. The owner creates it, hands it its collaborators in a start
// operation of its own, updates it once a frame until it is finished, reads its result and drops it.
class IScene {
public:
    virtual ~IScene() = default;

    virtual void Destroy() = 0; // releases what it holds, when its owner ends before it
    virtual void Update() = 0;
    virtual bool IsFinished() = 0;
};

} // namespace game
