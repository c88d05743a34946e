#include "core/state/RegisteredPostUpdateable.h"

#include "app/GameMain.h"

namespace game {

RegisteredPostUpdateable::RegisteredPostUpdateable() { GameMain::Instance->AddPostUpdatable(*this); }

void RegisteredPostUpdateable::Unregister() {
    if (GameMain::Instance) // it may go first
        GameMain::Instance->RemovePostUpdatable(*this);
}

} // namespace game
