#pragma once

#include "core/state/Updateables.h"

namespace game {

// Receives PostUpdate calls from its construction until it is unregistered or destroyed.
class RegisteredPostUpdateable : public IPostUpdateable {
public:
    inline static UpdateableList<IPostUpdateable>* list = nullptr; // owned by the root object; null if there is none

    RegisteredPostUpdateable(const RegisteredPostUpdateable&) = delete;

protected:
    RegisteredPostUpdateable();
    ~RegisteredPostUpdateable() override { Unregister(); }
    void Unregister();
};

} // namespace game
