/*
 * Checks the way of a screenshot from the request to the photo album, along with the permission it
 * needs and the store page. Screenshot::Save only places the request; the following frames capture
 * the picture, write it to a temporary file and hand it to engine::PhotoAlbum. The tests therefore
 * advance the driver before they look at the result. The data and picture folders lie in a
 * temporary folder, and the fixture restores the old paths.
 */
#include "FullDisk.h"
#include "TempFolder.h"
#include "engine/app/Application.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/device/DeviceProperties.h"
#include "engine/device/Permissions.h"
#include "engine/device/PhotoAlbum.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"
#include "platform/Hardware.h"
#include "platform/device/Screenshot.h"
#include "platform/device/StoreReview.h"

#include <fstream>
#include <iterator>

#include <gtest/gtest.h>

namespace game {
namespace {

class Screenshots : public testing::Test {
protected:
    Screenshots() {
        engine::Paths::SetPersistentData(folder / "data");
        engine::Paths::SetPictures(folder / "Pictures");
        Hardware::Initialize({&camera});
    }
    ~Screenshots() override {
        Hardware::Terminate();
        engine::Paths::SetPersistentData(oldData);
        engine::Paths::SetPictures(oldPictures);
    }

    // Read when the members are initialized, before the constructor's body changes the paths.
    const std::string oldData = engine::Paths::GetPersistentData(), oldPictures = engine::Paths::GetPictures();
    TempFolder folder;
    engine::Engine engine{{.width = 32, .height = 16}};
    engine::Driver driver{engine};
    engine::Camera& camera = engine::SceneObject::Create("Camera").AddComponent<engine::Camera>();
};

TEST_F(Screenshots, ScreenshotShowsTheFrameOfTheRequest) {
    driver.Frames(1);
    camera.background = {1, 0, 0, 1};
    Screenshot::Save("shot.png");
    EXPECT_FALSE(Screenshot::IsFinished());
    driver.Frames(1);
    camera.background = {0, 1, 0, 1}; // too late for the screenshot
    driver.Frames(1);
    EXPECT_TRUE(Screenshot::IsFinished());
    EXPECT_FALSE(Screenshot::IsError());
    // The temporary file is gone once the album has the picture.
    EXPECT_FALSE(std::filesystem::exists(Screenshot::GetPath()));

    std::ifstream file(folder / "Pictures/shot.png", std::ios::binary);
    const std::vector<std::uint8_t> png{std::istreambuf_iterator<char>(file), {}};
    ASSERT_TRUE(engine::Texture2D::Load(png));
    // The signature takes 8 bytes, the length and name of the first chunk 8, width and height 8
    // and the bit depth 1, so the color type is at offset 25.
    EXPECT_EQ(png[25], 2); // RGB without alpha

    Screenshot::Save("shot.png");
    driver.Frames(2);
    // A picture of the same name isn't overwritten; the new one gets a number.
    EXPECT_TRUE(std::filesystem::exists(folder / "Pictures/shot (2).png"));
}

TEST_F(Screenshots, ReportsFailedScreenshot) {
    struct FullAlbum final : engine::PhotoAlbum {
        std::int32_t SaveToPhotosAlbum(const std::string& path, const std::string&, const std::string&) override {
            // Records whether there was a file to save, which tells a refusal by the album from a
            // failure before it.
            offered = std::filesystem::exists(path);
            return 0;
        }
        bool offered = false;
    };
    auto owner = std::make_unique<FullAlbum>();
    FullAlbum& album = *owner;
    engine::PhotoAlbum::Set(std::move(owner));
    // The first name fails in the album, which returns 0. The second lies in a folder that doesn't
    // exist, so no file is written and the album is never offered one. Neither case may leave a
    // temporary file behind.
    for (const char* name : {"shot.png", "missing/shot.png"}) {
        album.offered = false;
        Screenshot::Save(name);
        driver.Frames(2);
        EXPECT_TRUE(Screenshot::IsFinished());
        EXPECT_TRUE(Screenshot::IsError());
        EXPECT_EQ(album.offered, name == std::string("shot.png"));
        EXPECT_FALSE(std::filesystem::exists(Screenshot::GetPath()));
    }
}

TEST_F(Screenshots, FullDiskLeavesNoPartialScreenshot) {
    const std::string picture(100'000, 'p');
    std::ofstream(folder / "shot.png") << picture;
    const auto save = [&] {
        // The disk is full only during the call, so the source picture above can be written in
        // full.
        const FullDisk full(1000);
        return engine::PhotoAlbum::CreateForDesktop()->SaveToPhotosAlbum(folder / "shot.png", "shot.png", "Camera");
    };
    // Both folders are on the same file system, where the picture can reach the album without
    // writing its 100,000 bytes again.
    EXPECT_EQ(save(), 1);
    EXPECT_EQ(std::filesystem::file_size(folder / "Pictures/shot.png"), picture.size());

    // mkdtemp replaces the X characters in place, so it needs a string that can be changed.
    // Between two file systems the bytes have to be copied, and that fails on the full disk.
    std::string otherDisk = "/dev/shm/brightmere-XXXXXX";
    if (!mkdtemp(otherDisk.data()))
        GTEST_SKIP() << "there is no other file system";
    engine::Paths::SetPictures(otherDisk);
    EXPECT_EQ(save(), 0);
    // The copy that was begun must be removed, or the album would show a damaged picture.
    EXPECT_TRUE(std::filesystem::is_empty(otherDisk));
    std::filesystem::remove_all(otherDisk);
}

TEST_F(Screenshots, ScreenshotsNeedPermissionOnlyOnOldAndroid) {
    struct OldPhone final : engine::DeviceProperties {
        explicit OldPhone(std::int32_t version) : level(version) {}
        std::vector<float> GetDisplayMetrics() override { return {}; }
        Value GetStaticField(const std::string&, const std::string&) override { return level; }
        std::int32_t level;
    };
    struct Refusing final : engine::Permissions {
        bool CheckSelfPermission(const std::string&) override { return false; }
        void RequestPermission(const std::string&, std::int32_t) override { ++requests; }
        bool ShouldShowRequestPermissionRationale(const std::string&) override { return false; }
        std::int32_t requests = 0;
    };
    auto owner = std::make_unique<Refusing>();
    Refusing& permissions = *owner;
    engine::Permissions::Set(std::move(owner));
    engine::DeviceProperties::Set(std::make_unique<OldPhone>(29));
    // From level 29 on, the status doesn't depend on the permission, which this phone refuses.
    EXPECT_EQ(Screenshot::GetAuthorizationStatus(), ScreenshotAuthorizationStatus::Authorized);
    Screenshot::RequestAuthorization();
    EXPECT_EQ(permissions.requests, 0);
    // One level lower, the refusal counts, and asking for authorization leads to a real request.
    engine::DeviceProperties::Set(std::make_unique<OldPhone>(28));
    EXPECT_EQ(Screenshot::GetAuthorizationStatus(), ScreenshotAuthorizationStatus::Denied);
    Screenshot::RequestAuthorization();
    EXPECT_EQ(permissions.requests, 1);
}

TEST_F(Screenshots, OpensStoreReviewPage) {
    // The package name becomes the ID in the address of the store's details page.
    StoreReview::OpenStoreReviewPage("com.example.game");
    EXPECT_EQ(engine::Application::GetOpenedUrl(), "market://details?id=com.example.game");
}

} // namespace
} // namespace game
