/*
 * Answers requests as if the player couldn't sign in: success is false, and the user ID and the
 * lists are empty. Callbacks run before the method returns, so whatever they use must be ready by
 * then, and they must not be empty functions.
 */
#include "engine/device/SocialPlatform.h"

namespace engine {
namespace {

class DesktopSocialPlatform final : public SocialPlatform {
public:
    void Authenticate(Answer answer) override { answer(false); }
    bool IsAuthenticated() override { return false; }
    std::string GetUserId() override { return {}; }

    void ShowAchievements() override {}
    void ReportProgress(const std::string&, double, Answer answer) override { answer(false); }
    void LoadAchievements(std::function<void(const std::vector<SocialAchievement>&)> answer) override { answer({}); }
    void LoadAchievementDescriptions(
        std::function<void(const std::vector<SocialAchievementDescription>&)> answer) override {
        answer({});
    }
};

} // namespace

std::unique_ptr<SocialPlatform> SocialPlatform::CreateForDesktop() { return std::make_unique<DesktopSocialPlatform>(); }

} // namespace engine
