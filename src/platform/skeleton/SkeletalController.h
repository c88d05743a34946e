#pragma once

namespace game {

class Skeleton;

// Edits a skeleton's bones once a frame, between reading the animated pose and writing the bones back. The model that
// owns the skeleton runs its enabled controllers in order.
class SkeletalController {
public:
    virtual ~SkeletalController() = default;
    virtual void SkeletalUpdate() = 0;

    void SetSkeleton(Skeleton& value) { skeleton = &value; }
    void SetEnabled(bool enabled) { _enabled = enabled; }
    bool IsEnabled() const { return _enabled; }

protected:
    Skeleton* skeleton = nullptr;

private:
    bool _enabled = false;
};

} // namespace game
