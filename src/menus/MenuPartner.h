#pragma once

#include "character/runtime/ModelPatience.h"
#include "engine/math/Matrix.h"

#include <memory>

namespace game {

class Character;
struct FieldContext;

// The partner, who stands beside a menu and looks at the player, out of whose eyes the partner is seen. One who rides
// or can't be seen is left alone.
class MenuPartner {
public:
    explicit MenuPartner(const FieldContext& fieldContext) : _fieldContext(fieldContext) {}

    bool IsReady();                      // to be found; ask once a frame before Find
    void Find(bool isReturning = false); // returning: again, after the menu has shown something else
    void Free();                         // the partner goes back to where it stood
    void Update();                       // once a frame
    const std::shared_ptr<Character>& Get() const { return _character; } // null for none

private:
    const FieldContext& _fieldContext;
    ModelPatience _patience;
    std::shared_ptr<Character> _character;
    engine::Vector3 _position; // where the partner stood before, and its rotation
    engine::Quaternion _rotation;
};

} // namespace game
