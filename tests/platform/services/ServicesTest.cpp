/*
 * Checks how the game's services pass requests to the device and results back to their listeners.
 * A scripted social platform keeps the latest callback, and the tests call it when they choose,
 * even after the service or manager that asked is gone. The tracking test installs a recorder for
 * install attribution and compares its whole log. The platform and the recorder are installed
 * globally, so terminating the device services ends each of these tests. The crash report test
 * only checks a formatted text.
 */
#include "core/util/CrashReportingTool.h"
#include "engine/device/InstallAttribution.h"
#include "engine/device/SocialPlatform.h"
#include "net/message/item/ItemRecords.h"
#include "platform/services/SocialAchievementManager.h"
#include "platform/services/SocialService.h"
#include "platform/services/TrackingTool.h"

#include <limits>
#include <utility>

#include <gtest/gtest.h>

namespace game {
namespace {

// A social platform that responds only when the test tells it to.
class GivenSocialPlatform final : public engine::SocialPlatform {
public:
    // Authenticate and ReportProgress share one slot, so a new request replaces the callback of
    // the previous one.
    void Authenticate(Answer answer) override { pending = std::move(answer); }
    // Derived from the user id, so a test signs the user in or out by changing that string.
    bool IsAuthenticated() override { return !user.empty(); }
    std::string GetUserId() override { return user; }
    void ShowAchievements() override {}
    void ReportProgress(const std::string& achievementId, double percent, Answer answer) override {
        // Noted before any answer, so a report that later fails is listed as well.
        reported.emplace_back(achievementId, percent);
        pending = std::move(answer);
    }
    void LoadAchievements(std::function<void(const std::vector<engine::SocialAchievement>&)> answer) override {
        // Answers within the call, unlike the requests above, so the tests needn't trigger
        // anything.
        answer({{"first_fish", 40}});
    }
    void LoadAchievementDescriptions(
        std::function<void(const std::vector<engine::SocialAchievementDescription>&)> answer) override {
        answer({{"first_fish", "First fish", "Catch one"}});
    }

    Answer pending;
    std::string user;
    std::vector<std::pair<std::string, double>> reported;
};

class PhoneServices : public testing::Test {
protected:
    PhoneServices() {
        auto owner = std::make_unique<GivenSocialPlatform>();
        // The pointer has to be taken before the move, which leaves owner null. The platform then
        // belongs to the device services.
        phone = owner.get();
        engine::SocialPlatform::Set(std::move(owner));
    }
    ~PhoneServices() override { engine::DeviceServices::Terminate(); }

    GivenSocialPlatform* phone;
};

TEST_F(PhoneServices, ReportSignInOnce) {
    // The listener is declared before the service and is therefore destroyed after it, so the
    // service's pointer stays valid.
    struct Listener final : ISocialServiceListener {
        void OnSignIn(bool success) override { answers.push_back(success); }
        std::vector<bool> answers;
    } listener;
    auto service = std::make_unique<SocialService>();
    service->SetSocialServiceListener(&listener);
    service->SignIn();
    EXPECT_FALSE(service->IsLoggedIn());
    // The user is set before the answer, because the platform counts as authenticated only with a
    // user id.
    phone->user = "G:17";
    phone->pending(true);
    EXPECT_TRUE(service->IsLoggedIn());
    EXPECT_EQ(service->GetUserId(), "G:17");

    phone->user.clear(); // signed out in the device's settings
    EXPECT_FALSE(service->IsLoggedIn());
    phone->user = "G:17";
    // The platform still reports a user here, so the signed-out state must come from the service
    // itself.
    service->SignOut();
    EXPECT_FALSE(service->IsLoggedIn());

    service->SignIn();
    // Destroys the service while its callback is still held. The late answer must neither touch it
    // nor reach the listener, whose list keeps the single true from the first sign-in.
    service.reset();
    phone->pending(true); // the response arrives too late
    EXPECT_EQ(listener.answers, std::vector{true});
}

TEST_F(PhoneServices, ReportAchievementsAndForwardResults) {
    struct Listener final : ISocialAchievementListener {
        void OnUnlockAchievement(bool success) override { log += success ? "unlocked " : "not unlocked "; }
        void OnIncrementAchievement(bool success) override { log += success ? "raised " : "not raised "; }
        void OnResetAllAchievements(bool) override { log += "reset "; }
        void OnLoadAchievements(const std::vector<engine::SocialAchievement>& list) override { log += list[0].id; }
        void OnLoadAchievementDescriptions(const std::vector<engine::SocialAchievementDescription>& list) override {
            log += " is " + list[0].title;
        }
        std::string log;
    } listener;
    SocialAchievementManager::Initialize(&listener);
    // Unlocking is reported as a progress of 100 percent, as the list at the end shows.
    SocialAchievementManager::UnlockAchievement("first_fish");
    phone->pending(true);
    SocialAchievementManager::IncrementAchievement("hundred_fish", 12.5f);
    phone->pending(false);
    SocialAchievementManager::LoadAchievements();
    SocialAchievementManager::LoadAchievementDescriptions();
    SocialAchievementManager::Terminate();
    // The slot still holds the callback of the 12.5 percent report, since the two loads don't use
    // it. Calling it again after Terminate must add nothing to the log.
    phone->pending(true); // the listener no longer exists
    EXPECT_EQ(listener.log, "unlocked not raised first_fish is First fish");
    EXPECT_EQ(phone->reported,
              (std::vector<std::pair<std::string, double>>{{"first_fish", 100}, {"hundred_fish", 12.5}}));
}

TEST(TrackingTool, ReportsMilestonesWithParameters) {
    struct GivenAttribution final : engine::InstallAttribution {
        // The log is held by reference because it is compared after Terminate, when the recorder
        // may no longer be read.
        explicit GivenAttribution(std::string& text) : log(text) {}
        void Start(const std::string& developerKey, const std::string& appId) override {
            log += developerKey + "@" + appId;
        }
        void SendEvent(const std::string& name, const Values& values) override {
            log += "\n" + name;
            for (const auto& [key, value] : values)
                log += " " + key + "=" + value;
        }
        std::string& log;
    };
    std::string log;
    engine::InstallAttribution::Set(std::make_unique<GivenAttribution>(log));
    TrackingTool::developerKey = "key";
    TrackingTool::Initialize("game.app");
    TrackingTool::TutorialCompletedEvent(3);
    TrackingTool::QuestCompletedEvent(4);
    // The first argument becomes part of the event name and the second the content id. For a
    // skipped mission, the content id comes first and the second argument goes into the name.
    TrackingTool::MissionClearEvent(50, 5);
    TrackingTool::MissionSkipEvent(6, 60, 61);
    // The key is static and would otherwise carry over into later tests.
    TrackingTool::developerKey.clear();
    engine::DeviceServices::Terminate();
    EXPECT_EQ(log,
              "key@game.app\n"
              "TutorialCompleted af_content_id=3 af_success=true\n"
              "QuestCompleted af_content_id=4 af_success=true\n"
              "vlm_mission_clear_50 af_content_id=5 af_success=true\n"
              "vlm_mission_skip_60 af_content_id=6 af_success=true");
}

TEST(CrashReportingTool, ListsTheItemsOfAnInventory) {
    std::vector<ItemDataPacketParameter> items(2);
    items[0].itemUniqueId = 11;
    // The largest 64-bit id would come out wrong if it were narrowed on its way into the text. The
    // format is the count followed by the ids, separated by colons.
    items[1].itemUniqueId = std::numeric_limits<std::int64_t>::max();
    EXPECT_EQ(CrashReportingTool::DebugDumpForUpdateInventory(&items), "2:11:9223372036854775807");
    // The type must be given, as it can't be deduced from nullptr. A null list gives an empty
    // text.
    EXPECT_EQ(CrashReportingTool::DebugDumpForUpdateInventory<ItemDataPacketParameter>(nullptr), "");
}

} // namespace
} // namespace game
