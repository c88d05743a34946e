#pragma once

#include "character/runtime/ModelLoadTimeout.h"
#include "engine/math/Matrix.h"

#include <memory>

namespace game {

class Character;
struct FieldContext;

// Places the partner beside a menu, facing the player, with the camera at the player's eyes. Partners that are riding
// or invisible are left alone.
class MenuPartner {
public:
    explicit MenuPartner(const FieldContext& fieldContext) : _fieldContext(fieldContext) {}

    bool IsReady();                      // poll once per frame before calling Find
    void Find(bool isReturning = false); // isReturning: the menu continues after a cutscene
    void Free();                         // returns the partner to its previous position
    void Update();                       // call once per frame
    const std::shared_ptr<Character>& Get() const { return _character; } // the partner; null if there is none

private:
    const FieldContext& _fieldContext;
    ModelLoadTimeout _partnerTimeout;
    std::shared_ptr<Character> _character;
    engine::Vector3 _position; // the partner's previous position and rotation
    engine::Quaternion _rotation;
};

} // namespace game
