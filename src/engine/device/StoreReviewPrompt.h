#pragma once

#include "engine/device/DeviceService.h"

#include <memory>

namespace engine {

// The store's built-in rating dialog. The operating system decides whether it is shown.
class StoreReviewPrompt : public DeviceService<StoreReviewPrompt> {
public:
    static std::unique_ptr<StoreReviewPrompt> CreateForDesktop(); // the returned prompt is never shown

    virtual void RequestReview() = 0;
};

} // namespace engine
