/*
 * Provides a review prompt that ignores requests, so that callers need no special case for
 * desktops.
 */
#include "engine/device/StoreReviewPrompt.h"

namespace engine {
namespace {

class NoStoreReviewPrompt final : public StoreReviewPrompt {
public:
    void RequestReview() override {}
};

} // namespace

std::unique_ptr<StoreReviewPrompt> StoreReviewPrompt::CreateForDesktop() {
    return std::make_unique<NoStoreReviewPrompt>();
}

} // namespace engine
