/*
 * Asks for a review through the system prompt, or opens an app's store page through a market link.
 */
#include "platform/device/StoreReview.h"

#include "engine/device/StoreReviewPrompt.h"
#include "platform/Hardware.h"

namespace game {

void StoreReview::RequestReview() { engine::StoreReviewPrompt::Get().RequestReview(); }
void StoreReview::OpenStoreReviewPage(const std::string& appId) { Hardware::OpenUrl("market://details?id=" + appId); }

} // namespace game
