#pragma once

#include "character/runtime/ModelPatience.h"
#include "engine/math/Matrix.h"

#include <memory>

namespace game {

class Character;
struct FieldContext;

// The partner, who stands beside a menu and looks at the player, out of whose eyes it is seen. One who rides or can't
// be seen is left alone.
class MenuPartner {
public:
    explicit MenuPartner(const FieldContext& fieldContext) : _fieldContext(fieldContext) {}

    bool IsReady();                                                      // to be found; asked once a frame before that
    void Find(bool isReturning = false);                                 // again, after something else was shown
    void Free();                                                         // goes back to where it stood
    void Update();                                                       // once a frame
    const std::shared_ptr<Character>& Get() const { return _character; } // null for none

private:
    const FieldContext& _fieldContext;
    ModelPatience _patience;
    std::shared_ptr<Character> _character;
    engine::Vector3 _position; // from before, as the next
    engine::Quaternion _rotation;
};

} // namespace game
