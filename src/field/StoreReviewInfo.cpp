/*
 * Collects reasons to ask for a rating in one flag, which Update() later consumes. The saved
 * review data remembers that the request was made, so it isn't repeated.
 */
#include "field/StoreReviewInfo.h"

#include "charcreate/CharacterCreateType.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "platform/device/StoreReview.h"

#include <utility>

namespace game {
namespace {

constexpr std::uint8_t ReviewVersion = 1;
constexpr std::int32_t FirstPanelId = 1;
constexpr std::uint8_t LookChangesForReview = 2;

} // namespace

void StoreReviewInfo::SetQuestClear(const QuestData& quest) { _isDue |= quest.questCategory == QuestCategory::Job; }

void StoreReviewInfo::SetPanelMissionCompleteReward(std::int32_t panelId) { _isDue |= panelId != FirstPanelId; }

void StoreReviewInfo::SetChangeLook(CharacterCreateType type, SaveData& saveData) {
    if (type != CharacterCreateType::BeautySalonForPlayer && type != CharacterCreateType::BeautySalonForPartner)
        return;
    ConfigStoreReviewData review = saveData.configData.GetStoreReviewData();
    if (review.requestReview)
        return;
    // Counting stops at the limit: the first visit raises 0 to 1 and isn't enough, the second
    // raises 1 to 2 and sets the flag below, and later visits set it without counting.
    if (review.characterCreateCount < LookChangesForReview) {
        review.reviewVersion = ReviewVersion;
        ++review.characterCreateCount;
        saveData.configData.SetStoreReviewData(review);
    }
    _isDue |= review.characterCreateCount >= LookChangesForReview;
}

void StoreReviewInfo::Update(SaveData& saveData) {
    ConfigStoreReviewData review = saveData.configData.GetStoreReviewData();
    // The exchange comes first, so the flag is cleared even if the player has already been asked.
    if (!std::exchange(_isDue, false) || review.requestReview)
        return;
    review.reviewVersion = ReviewVersion;
    review.requestReview = true;
    saveData.configData.SetStoreReviewData(review);
    StoreReview::RequestReview();
}

} // namespace game
