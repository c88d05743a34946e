/*
 * Sends achievement requests to the platform's game service and hands the answers to a single
 * listener. Requests that expect an answer pass the matching static On function as the callback.
 * The listener is read when the answer arrives, not when the request is made, so the answer goes
 * to whichever listener is set by then.
 */
#include "platform/services/SocialAchievementManager.h"

#include "engine/device/SocialPlatform.h"

namespace game {

void SocialAchievementManager::ShowAchievementsUI() { engine::SocialPlatform::Get().ShowAchievements(); }
void SocialAchievementManager::UnlockAchievement(const std::string& achievementId) {
    // Progress is a percentage, so 100 completes the achievement in one step.
    engine::SocialPlatform::Get().ReportProgress(achievementId, 100, OnUnlockAchievement);
}
void SocialAchievementManager::IncrementAchievement(const std::string& achievementId, float progress) {
    // The service call is the same as for unlocking; the separate callback lets the listener tell
    // the two answers apart.
    engine::SocialPlatform::Get().ReportProgress(achievementId, progress, OnIncrementAchievement);
}
void SocialAchievementManager::LoadAchievements() {
    engine::SocialPlatform::Get().LoadAchievements(OnLoadAchievements);
}
void SocialAchievementManager::LoadAchievementDescriptions() {
    engine::SocialPlatform::Get().LoadAchievementDescriptions(OnLoadAchievementDescriptions);
}

void SocialAchievementManager::OnUnlockAchievement(bool success) {
    // Null before Initialize and after Terminate. An answer that arrives then is dropped, here and
    // in the other On functions.
    if (_listener)
        _listener->OnUnlockAchievement(success);
}
void SocialAchievementManager::OnIncrementAchievement(bool success) {
    if (_listener)
        _listener->OnIncrementAchievement(success);
}
void SocialAchievementManager::OnResetAllAchievements(bool success) {
    if (_listener)
        _listener->OnResetAllAchievements(success);
}
void SocialAchievementManager::OnLoadAchievements(const std::vector<engine::SocialAchievement>& achievements) {
    // The list is passed on without a copy, so the listener should copy what it wants to keep.
    if (_listener)
        _listener->OnLoadAchievements(achievements);
}
void SocialAchievementManager::OnLoadAchievementDescriptions(
    const std::vector<engine::SocialAchievementDescription>& descriptions) {
    if (_listener)
        _listener->OnLoadAchievementDescriptions(descriptions);
}

} // namespace game
