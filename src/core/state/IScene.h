#pragma once

namespace game {

// A scene or menu that the root object, the field or another menu runs. The owner creates it, passes its dependencies
// to the scene's own start function, updates it once per frame until it is finished, reads the result and destroys it.
class IScene {
public:
    virtual ~IScene() = default;

    virtual void Destroy() = 0; // releases its resources if the owner ends before the scene does
    virtual void Update() = 0;
    virtual bool IsFinished() = 0;
};

} // namespace game
