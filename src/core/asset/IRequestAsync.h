#pragma once

namespace game {

// Asynchronous work. Its runner calls Update() once per frame until it returns true, and not again after that.
class IRequestAsync {
public:
    virtual ~IRequestAsync() = default;

    virtual bool Update() = 0;
};

// A request of the asset manager, which also reports its progress and can be cancelled.
class IAssetRequestAsync {
public:
    virtual ~IAssetRequestAsync() = default;

    virtual bool Update() = 0;
    virtual float GetProgress() const = 0; // 0 to 1
    virtual void Cancel() = 0;
    // True if the request is stalled, so that its slot can be used by the next one.
    virtual bool IsStalled() const { return false; }
};

} // namespace game
