#pragma once

#include <string>

namespace game {

class StoreReview {
public:
    static void RequestReview(); // the phone decides whether it asks the player
    static void OpenStoreReviewPage(const std::string& appId);
};

} // namespace game
