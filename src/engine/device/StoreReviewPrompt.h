#pragma once

#include "engine/device/DeviceService.h"

#include <memory>

namespace engine {

// The store's own question for a rating. Whether it is shown is the phone's decision.
class StoreReviewPrompt : public DeviceService<StoreReviewPrompt> {
public:
    static std::unique_ptr<StoreReviewPrompt> CreateForDesktop(); // never shows it: there is no store to rate in

    virtual void RequestReview() = 0;
};

} // namespace engine
