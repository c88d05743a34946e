#pragma once

#include "core/state/Updateables.h"

namespace game {

// Has its PostUpdate called from its constructor on, until it unregisters or is gone.
class RegisteredPostUpdateable : public IPostUpdateable {
public:
    RegisteredPostUpdateable(const RegisteredPostUpdateable&) = delete;

protected:
    RegisteredPostUpdateable();
    ~RegisteredPostUpdateable() override { Unregister(); }
    void Unregister();
};

} // namespace game
