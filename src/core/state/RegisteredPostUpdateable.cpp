#include "core/state/RegisteredPostUpdateable.h"

namespace game {

RegisteredPostUpdateable::RegisteredPostUpdateable() { list->Add(*this); }

void RegisteredPostUpdateable::Unregister() {
    if (list) // it may go first
        list->Remove(*this);
}

} // namespace game
