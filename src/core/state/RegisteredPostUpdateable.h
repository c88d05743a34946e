#pragma once

#include "core/state/Updateables.h"

namespace game {

// Has its PostUpdate called from its constructor on, until it unregisters or is gone.
class RegisteredPostUpdateable : public IPostUpdateable {
public:
    inline static UpdateableList<IPostUpdateable>* list = nullptr; // the root object's, while there is one

    RegisteredPostUpdateable(const RegisteredPostUpdateable&) = delete;

protected:
    RegisteredPostUpdateable();
    ~RegisteredPostUpdateable() override { Unregister(); }
    void Unregister();
};

} // namespace game
