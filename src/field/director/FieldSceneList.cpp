/*
 * Tears the field's scenes down in a fixed order: script players first, then the slots, last
 * declared first. Constructor and destructor are defined here because ActorScriptPlayer is a
 * complete type here.
 */
#include "field/director/FieldSceneList.h"

#include "field/script/ActorScriptPlayer.h"

namespace game {

FieldSceneList::FieldSceneList() = default;
FieldSceneList::~FieldSceneList() = default;

void FieldSceneList::Destroy() {
    for (const std::unique_ptr<ActorScriptPlayer>* player : {&actorScriptPlayer, &housingScriptPlayer})
        if (*player)
            (*player)->Destroy();
    actorScriptPlayer.reset();
    housingScriptPlayer.reset();
    for (auto slot = _slots.rbegin(); slot != _slots.rend(); ++slot) // destroy menus before the battle below them
        (*slot)->Destroy();
}

} // namespace game
