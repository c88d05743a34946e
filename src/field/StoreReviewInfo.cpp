#include "field/StoreReviewInfo.h"

#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "platform/device/StoreReview.h"

#include <utility>

namespace game {
namespace {

constexpr std::uint8_t ReviewVersion = 1;

} // namespace

void StoreReviewInfo::SetQuestClear(const QuestData& quest) { _isDue |= quest.questCategory == QuestCategory::Job; }

void StoreReviewInfo::Update(SaveData& saveData) {
    ConfigStoreReviewData review = saveData.configData.GetStoreReviewData();
    if (!std::exchange(_isDue, false) || review.requestReview)
        return;
    review.reviewVersion = ReviewVersion;
    review.requestReview = true;
    saveData.configData.SetStoreReviewData(review);
    StoreReview::RequestReview();
}

} // namespace game
