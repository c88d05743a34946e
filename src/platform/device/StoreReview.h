#pragma once

#include <string>

namespace game {

class StoreReview {
public:
    static void RequestReview(); // the operating system decides whether to show the prompt
    static void OpenStoreReviewPage(const std::string& appId);
};

} // namespace game
