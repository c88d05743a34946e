#include "core/state/RegisteredPostUpdateable.h"

namespace game {

RegisteredPostUpdateable::RegisteredPostUpdateable() { list->Add(*this); }

void RegisteredPostUpdateable::Unregister() {
    if (list) // the root object may have been destroyed before
        list->Remove(*this);
}

} // namespace game
