#pragma once

#include "engine/device/DeviceService.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {

struct SocialAchievement {
    std::string id;
    double percent = 0; // 100 once it is reached
};

struct SocialAchievementDescription {
    std::string id, title, text;
};

// The phone's own service for players, with their achievements. Answers come on the game's thread, at once or later.
class SocialPlatform : public DeviceService<SocialPlatform> {
public:
    using Answer = std::function<void(bool success)>;

    static std::unique_ptr<SocialPlatform> CreateForDesktop(); // nobody can sign in there

    virtual void Authenticate(Answer answer) = 0;
    virtual bool IsAuthenticated() = 0;
    virtual std::string GetUserId() = 0; // empty while nobody is signed in

    virtual void ShowAchievements() = 0;
    virtual void ReportProgress(const std::string& achievementId, double percent, Answer answer) = 0;
    virtual void LoadAchievements(std::function<void(const std::vector<SocialAchievement>&)> answer) = 0;
    virtual void LoadAchievementDescriptions(
        std::function<void(const std::vector<SocialAchievementDescription>&)> answer) = 0;
};

} // namespace engine
