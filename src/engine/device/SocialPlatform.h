#pragma once

#include "engine/device/DeviceService.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {

struct SocialAchievement {
    std::string id;
    double percent = 0; // 100 when completed
};

struct SocialAchievementDescription {
    std::string id, title, text;
};

// Signs the player in to the operating system's game service, which stores achievements. Callbacks run on the main
// thread, immediately or later.
class SocialPlatform : public DeviceService<SocialPlatform> {
public:
    using Answer = std::function<void(bool success)>;

    static std::unique_ptr<SocialPlatform> CreateForDesktop(); // signing in always fails

    virtual void Authenticate(Answer answer) = 0;
    virtual bool IsAuthenticated() = 0;
    virtual std::string GetUserId() = 0; // empty if not signed in

    virtual void ShowAchievements() = 0;
    virtual void ReportProgress(const std::string& achievementId, double percent, Answer answer) = 0;
    virtual void LoadAchievements(std::function<void(const std::vector<SocialAchievement>&)> answer) = 0;
    virtual void LoadAchievementDescriptions(
        std::function<void(const std::vector<SocialAchievementDescription>&)> answer) = 0;
};

} // namespace engine
