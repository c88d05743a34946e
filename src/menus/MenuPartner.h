#pragma once

#include "engine/math/Matrix.h"

#include <memory>

namespace game {

class Character;
struct FieldContext;

// The partner, who stands beside a menu and looks at the player, out of whose eyes it is seen. One who rides is left
// alone.
class MenuPartner {
public:
    explicit MenuPartner(const FieldContext& fieldContext) : _fieldContext(fieldContext) {}

    void Find(bool isReturning = false);                                 // again, after something else was shown
    void Free();                                                         // goes back to where it stood
    void Update();                                                       // once a frame
    const std::shared_ptr<Character>& Get() const { return _character; } // null for none

private:
    const FieldContext& _fieldContext;
    std::shared_ptr<Character> _character;
    engine::Vector3 _position; // from before, as the next
    engine::Quaternion _rotation;
};

} // namespace game
