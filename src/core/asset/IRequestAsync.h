#pragma once

namespace game {

// Work that its runner polls once per frame until Update returns true: it has finished and isn't called again.
class IRequestAsync {
public:
    virtual ~IRequestAsync() = default;

    virtual bool Update() = 0;
};

// A request of the asset manager: it can also tell how far it is and be called off.
class IAssetRequestAsync {
public:
    virtual ~IAssetRequestAsync() = default;

    virtual bool Update() = 0;
    virtual float GetProgress() const = 0; // 0 to 1
    virtual void Cancel() = 0;
    // It waits for something that may never come, so that others may go first.
    virtual bool IsHeldUp() const { return false; }
};

} // namespace game
