/*
 * Checks how answers from the Android activity reach the game. A test reports a permission or
 * activity result to engine::Activity, which passes it on to AndroidPermission or to the listeners
 * in AndroidActivityListenerList. The permission state itself comes from the installed
 * engine::Permissions, which a test can replace by its own.
 */
#include "engine/device/Activity.h"
#include "engine/device/Permissions.h"
#include "platform/device/android/AndroidActivityListenerList.h"
#include "platform/device/android/AndroidPermission.h"

#include <thread>

#include <gtest/gtest.h>

namespace game {
namespace {

// A device whose permission requests stay pending until the test responds to them.
class AskingPhone final : public engine::Permissions {
public:
    bool CheckSelfPermission(const std::string&) override { return allowed; }
    void RequestPermission(const std::string& permission, std::int32_t) override { requested = permission; }
    bool ShouldShowRequestPermissionRationale(const std::string&) override { return false; }

    bool allowed = false;
    std::string requested;
};

class AndroidCallbacks : public testing::Test {
protected:
    AndroidCallbacks() {
        // The listener list is set up before AndroidPermission and taken down after it.
        AndroidActivityListenerList::Initialize();
        AndroidPermission::Initialize();
    }
    ~AndroidCallbacks() override {
        AndroidPermission::Terminate();
        AndroidActivityListenerList::Terminate();
        // Drops the AskingPhone that a test may have installed. Otherwise the desktop test would
        // find its requests pending instead of granted.
        engine::DeviceServices::Terminate();
    }
};

TEST_F(AndroidCallbacks, AnyResponseFinishesAPermissionRequest) {
    auto owner = std::make_unique<AskingPhone>();
    // Set takes over the ownership, so the test keeps a reference to change the phone's answers
    // later.
    AskingPhone& phone = *owner;
    engine::Permissions::Set(std::move(owner));
    const std::string permission = AndroidPermissionConstant::POST_NOTIFICATIONS;
    EXPECT_EQ(AndroidPermission::CheckSelfPermission(permission), AndroidPermissionStatus::Denied);
    // Without a request there is nothing to wait for, so this is true from the start.
    EXPECT_TRUE(AndroidPermission::IsRequestFinished());

    AndroidPermission::RequestPermission(permission);
    EXPECT_EQ(phone.requested, permission);
    EXPECT_FALSE(AndroidPermission::IsRequestFinished());
    phone.allowed = true;
    std::thread([] {
        // Code, permission and answer all differ from the request, and yet it is finished. The
        // status below comes from asking the phone again, not from this answer. The result arrives
        // on another thread, and join ensures that it is there before the checks.
        engine::Activity::Get().ReportPermissionResult(7, "another", engine::Permissions::denied);
    }).join();
    EXPECT_TRUE(AndroidPermission::IsRequestFinished());
    EXPECT_EQ(AndroidPermission::CheckSelfPermission(permission), AndroidPermissionStatus::Authorized);
}

TEST_F(AndroidCallbacks, DesktopGrantsAllPermissions) {
    AndroidPermission::RequestPermission(AndroidPermissionConstant::WRITE_EXTERNAL_STORAGE);
    EXPECT_TRUE(AndroidPermission::IsRequestFinished());
    EXPECT_EQ(AndroidPermission::CheckSelfPermission(AndroidPermissionConstant::WRITE_EXTERNAL_STORAGE),
              AndroidPermissionStatus::Authorized);
}

TEST_F(AndroidCallbacks, ActivityResultGoesToTheFirstListenerThatAcceptsIt) {
    struct ResultListener final : IAndroidActivityListener {
        bool OnActivityResult(std::int32_t requestCode, std::int32_t, const std::string&) override {
            ++asked;
            return requestCode == wanted;
        }
        std::int32_t wanted = 0, asked = 0;
    };
    ResultListener first, second;
    first.wanted = 1;
    second.wanted = 2;
    engine::Activity& activity = engine::Activity::Get();
    // Nobody has been added yet, so the result isn't accepted.
    EXPECT_FALSE(activity.ReportActivityResult(1, 0, ""));
    AndroidActivityListenerList::Add(first);
    AndroidActivityListenerList::Add(second);
    EXPECT_TRUE(activity.ReportActivityResult(1, 0, ""));
    // The first listener accepted the result, so the second wasn't asked.
    EXPECT_EQ(second.asked, 0);
    EXPECT_TRUE(activity.ReportActivityResult(2, 0, ""));
    AndroidActivityListenerList::Remove(second);
    EXPECT_FALSE(activity.ReportActivityResult(2, 0, ""));
    // The first listener was asked for each of the three results since it was added: it accepted
    // code 1 and refused code 2 twice.
    EXPECT_EQ(first.asked, 3);
}

} // namespace
} // namespace game
