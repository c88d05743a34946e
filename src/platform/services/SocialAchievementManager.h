#pragma once

#include <string>
#include <vector>

namespace engine {
struct SocialAchievement;
struct SocialAchievementDescription;
} // namespace engine

namespace game {

class ISocialAchievementListener {
public:
    virtual ~ISocialAchievementListener() = default;
    virtual void OnUnlockAchievement(bool success) = 0;
    virtual void OnIncrementAchievement(bool success) = 0;
    virtual void OnResetAllAchievements(bool success) = 0;
    virtual void OnLoadAchievements(const std::vector<engine::SocialAchievement>& achievements) = 0;
    virtual void OnLoadAchievementDescriptions(
        const std::vector<engine::SocialAchievementDescription>& descriptions) = 0;
};

// Accesses the player's achievements in the phone's game service. The response to each function arrives in the function
// of the same name with "On", which forwards it to the listener.
class SocialAchievementManager {
public:
    static void Initialize(ISocialAchievementListener* listener) { _listener = listener; }
    static void Terminate() { _listener = nullptr; }

    static void ShowAchievementsUI();
    static void UnlockAchievement(const std::string& achievementId);
    // Sets the achievement's progress to this percentage.
    static void IncrementAchievement(const std::string& achievementId, float progress);
    static void LoadAchievements();
    static void LoadAchievementDescriptions();
    static void ResetAllAchievements() {}
    static void ShowDefaultAchievementCompletionBanner(bool /*show*/) {}

    static void OnUnlockAchievement(bool success);
    static void OnIncrementAchievement(bool success);
    static void OnResetAllAchievements(bool success);
    static void OnLoadAchievements(const std::vector<engine::SocialAchievement>& achievements);
    static void OnLoadAchievementDescriptions(const std::vector<engine::SocialAchievementDescription>& descriptions);

private:
    static inline ISocialAchievementListener* _listener = nullptr;
};

} // namespace game
