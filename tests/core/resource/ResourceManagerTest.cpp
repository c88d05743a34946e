/*
 * Drives ResourceManager frame by frame and checks what its callers see: shared handles, reference
 * counts, callbacks, and bundles that open and close. A Loaded records the one call that its
 * callback may receive, and the tests advance the engine until the requests they wait for are
 * answered. Where downloads matter, a local HttpHost holds back, refuses or delivers the files.
 * The callback and the handle are separate routes to a file: the callback reports once, while the
 * handle can still receive the file later.
 */
#include "core/resource/CachedBundles.h"
#include "engine/app/Paths.h"
#include "engine/app/Time.h"
#include "engine/assets/TextAsset.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"
#include "server/http/HttpHost.h"

#include <atomic>
#include <chrono>
#include <future>
#include <optional>
#include <stdexcept>
#include <thread>

#include <gtest/gtest.h>

namespace game {
namespace {

using AssetPtr = std::shared_ptr<engine::Asset>;

std::string GetText(const AssetPtr& asset) {
    const auto* text = dynamic_cast<const engine::TextAsset*>(asset.get());
    return text ? std::string(text->GetText()) : "none";
}

// The arguments of a callback.
struct Loaded {
    // The lambda keeps a pointer to this object, so a Loaded must stay where it is as long as the
    // callback can still run. An empty code means that it hasn't run yet, which is how a second
    // call is noticed.
    ResourceCompleteCallback Callback() {
        return [this](const AssetPtr& res, Result result) {
            EXPECT_FALSE(code) << "told twice";
            asset = res;
            code = result.GetCode();
        };
    }
    AssetPtr asset;
    std::optional<ResultCode> code;
};

class LoadedFiles : public CachedBundles {
protected:
    Loaded first, second;
};

TEST_F(LoadedFiles, AreSharedUntilTheLastReferenceIsGone) {
    const auto handle = ResourceManager::Load("fx", first.Callback());
    // A second request for the same bundle joins the first: one handle, two references and one
    // request to AssetManager.
    EXPECT_EQ(ResourceManager::Load("fx", second.Callback()), handle);
    EXPECT_EQ(handle->GetRefCount(), 2);
    EXPECT_EQ(AssetManager::GetRequestCount(), 1);
    EXPECT_FALSE(handle->IsReady());
    LoadEverything();
    EXPECT_TRUE(handle->IsReady());
    EXPECT_EQ(first.code, ResultCode::Success);
    EXPECT_EQ(GetText(first.asset), "A");
    EXPECT_EQ(second.asset, first.asset);
    EXPECT_EQ(GetText(handle->GetResourceByName("b")), "B");
    EXPECT_FALSE(ResourceManager::HasAssetBundle("fx")); // the bundle is closed after all its files are loaded

    // The weak pointer watches the asset without keeping it alive, so the copies in both Loaded
    // objects have to be cleared first.
    const std::weak_ptr<engine::Asset> asset = std::exchange(first.asset, nullptr);
    second.asset = nullptr;
    ResourceManager::Unload(handle);
    ResourceManager::Unload(handle);
    // Both references are gone, but Unload leaves the release to the next update, so this request
    // can take over the same handle and asset.
    EXPECT_EQ(ResourceManager::Load("fx"), handle); // requested again before the next update
    LoadEverything();
    EXPECT_FALSE(asset.expired());
    ResourceManager::Unload(handle);
    Frame();
    EXPECT_TRUE(asset.expired());
    EXPECT_NE(ResourceManager::Load("fx"), handle);
}

TEST_F(LoadedFiles, CanBeReleasedWhileLoading) {
    // A request that is given up before its file arrives still gets an answer, with Cancel.
    ResourceManager::Unload(ResourceManager::Load("fx", first.Callback()));
    LoadEverything();
    EXPECT_EQ(first.code, ResultCode::Cancel);
    ResourceManager::UnloadImmidiate(ResourceManager::Load("fx"));
    ResourceManager::Load("fx", second.Callback());
    LoadEverything();
    EXPECT_EQ(GetText(second.asset), "A");
}

TEST_F(LoadedFiles, CanBeLoadedSeparatelyFromPacks) {
    const auto pack = ResourceManager::LoadPack("fx", first.Callback());
    ResourceManager::LoadFromPack("fx", "b", second.Callback());
    LoadEverything();
    EXPECT_EQ(first.code, ResultCode::Success);
    // LoadPack loads no file by itself, so its callback gets no asset even on success.
    EXPECT_EQ(first.asset, nullptr);
    EXPECT_EQ(GetText(second.asset), "B");
    // Only b has been loaded, but HasResourceName also knows files of the bundle that haven't
    // been.
    EXPECT_EQ(pack->GetAllAsset().size(), 1u);
    EXPECT_TRUE(pack->HasResourceName("a"));
    EXPECT_FALSE(pack->HasResourceName("c"));

    Loaded again, missing;
    ResourceManager::LoadFromPack("fx", "b", again.Callback());
    ResourceManager::LoadFromPack("fx", "c", missing.Callback());
    LoadEverything();
    EXPECT_EQ(again.asset, second.asset);
    EXPECT_EQ(missing.asset, nullptr);
    // A name that isn't in the pack counts as success with a null asset, so callers have to check
    // the asset and not just the code.
    EXPECT_EQ(missing.code, ResultCode::Success);

    // LoadPack and the three LoadFromPack calls each hold a reference, even the one for the
    // missing file. The bundle stays open until the fourth release.
    EXPECT_EQ(pack->GetRefCount(), 4);
    for (int i = 0; i < 4; ++i) {
        EXPECT_TRUE(ResourceManager::HasAssetBundle("fx"));
        ResourceManager::UnloadImmidiate(pack);
    }
    EXPECT_FALSE(ResourceManager::HasAssetBundle("fx"));
}

TEST_F(LoadedFiles, KeepTheirBundleOpenForShaders) {
    const auto shaders = ResourceManager::LoadShader("fx", first.Callback());
    LoadEverything();
    EXPECT_EQ(GetText(first.asset), "A");
    EXPECT_EQ(shaders->GetAllAsset().size(), 2u);
    EXPECT_TRUE(ResourceManager::HasAssetBundle("fx"));
    ResourceManager::Unload(shaders);
    Frame();
    EXPECT_FALSE(ResourceManager::HasAssetBundle("fx"));
}

// Textures are decoded asynchronously here, as in a windowed run.
TEST_F(LoadedFiles, DecodeTheirTexturesInTheBackground) {
    const std::string folder = engine::Paths::GetData() + "/../resources/ui/";
    const auto read = [&](const std::string& name) {
        const std::vector<std::uint8_t> bytes = engine::ReadAssetFile(folder + name);
        return std::string(bytes.begin(), bytes.end());
    };
    AddBundle("pictures", {{"casino.png", read("015_casino.png")},
                           {"broken.png", "no picture"},
                           {"wheel.png", read("015_roulette.png")}});
    engine::Time::Reset(true);
    const auto pictures = ResourceManager::Load("pictures", first.Callback());
    ResourceManager::Load("hello", second.Callback());
    // Requests are answered in order, so the answer for hello means that pictures has been
    // answered too. The frames aren't limited because decoding takes real time, which simulated
    // frames don't measure.
    while (!second.code)
        Frame();
    EXPECT_EQ(first.code, ResultCode::Success);
    const auto getWidth = [&](const char* name) {
        const auto picture = std::dynamic_pointer_cast<engine::Texture2D>(pictures->GetResourceByName(name));
        return picture ? picture->GetWidth() : 0;
    };
    EXPECT_EQ(getWidth("casino"), 1024);
    EXPECT_EQ(getWidth("wheel"), 1024);
    // A picture that can't be decoded leaves the request successful and the other pictures usable.
    EXPECT_EQ(getWidth("broken"), 0);
}

// A file can be released and requested again at any time while its textures are being decoded.
TEST_F(LoadedFiles, CanBeReleasedAndRequestedAgainDuringDecoding) {
    std::string picture;
    for (const std::uint8_t byte : engine::ReadAssetFile(engine::Paths::GetData() + "/../resources/ui/015_casino.png"))
        picture.push_back(static_cast<char>(byte));
    AddBundle("picture", {{"casino.png", picture}});
    engine::Time::Reset(true);
    // Waiting 0 to 11 frames before the release lets it fall into different stages of loading and
    // decoding.
    for (int frames = 0; frames < 12; ++frames) {
        const auto givenUp = ResourceManager::Load("picture");
        for (int i = 0; i < frames; ++i)
            Frame();
        ResourceManager::UnloadImmidiate(givenUp);
        Loaded again;
        const auto handle = ResourceManager::Load("picture", again.Callback());
        while (!again.code)
            Frame();
        EXPECT_TRUE(again.asset) << frames;
        ResourceManager::UnloadImmidiate(handle);
        EXPECT_FALSE(ResourceManager::HasAssetBundle("picture"));
    }
}

TEST_F(LoadedFiles, StalledFileDoesNotBlockOthers) {
    std::promise<void> release;
    // The handler blocks every request until release is set. A shared future lets several requests
    // wait for it and keeps the handler copyable.
    server::HttpHost silent(0, [held = release.get_future().share()](const auto&) {
        held.wait();
        return server::HttpResponse();
    });
    AssetManager::SetDownloadURL(silent.GetUrl());
    for (const char* name : {"lost.vorel3d", "unwanted.vorel3d"})
        AssetManager::AddAssetInfo(std::make_shared<AssetInfo>(name));
    ResourceManager::Load("lost", first.Callback());
    const auto unwanted = ResourceManager::Load("unwanted", second.Callback());
    Loaded again, needed, other;
    ResourceManager::Load("lost", again.Callback());
    ResourceManager::LoadRequired("lost", needed.Callback());
    ResourceManager::Load("fx", other.Callback());
    // Time is simulated in steps of 0.3 seconds: pass(4) makes 14 steps, or 4.2 seconds, and
    // pass(2) makes 7 more, which ends at 6.3. The point at which a download counts as stalled has
    // to lie between these.
    const auto pass = [&](float seconds) {
        for (; seconds > 0; seconds -= 0.3f) {
            engine.Advance(0.3f);
            ResourceManager::Update();
            AssetManager::Update();
        }
    };
    pass(4);
    EXPECT_FALSE(other.code); // waits for the earlier downloads, which don't count as stalled yet
    pass(2);
    EXPECT_EQ(other.code, ResultCode::Success);
    ResourceManager::Unload(unwanted);
    pass(0.3f);
    EXPECT_EQ(second.code, ResultCode::Cancel);
    pass(100);
    // Both ordinary requests for the lost file give up, while the required one for the same file
    // keeps waiting.
    EXPECT_EQ(first.code, ResultCode::Failed);
    EXPECT_EQ(again.code, ResultCode::Failed);
    pass(20);
    EXPECT_FALSE(needed.code); // the file is required, so its request waits until the player retries
    EXPECT_EQ(AssetManager::GetBrokenAsset(), "lost.vorel3d");
    // Handlers may still be waiting, so they are let go before the host is destroyed.
    release.set_value();
}

// A file can arrive after its owner has continued without it.
TEST_F(LoadedFiles, LateFileStillReachesItsOwners) {
    // The host's handler uses these on a different thread than the test, so they are atomic.
    std::atomic<bool> isAway = true;
    std::atomic<int> requestsGivenBack = 0;
    const std::vector<std::uint8_t> file = engine::MakeBundle({{"words.txt", "here"}, {"more.txt", "and more"}});
    server::HttpHost host(0, [&](const server::HttpQuery& query) {
        requestsGivenBack += query.path == "given_back.vorel3d";
        if (isAway || query.path == "gone.vorel3d")
            return server::HttpResponse{.status = 404};
        return server::HttpResponse{.content = {file.begin(), file.end()}};
    });
    AssetManager::SetDownloadURL(host.GetUrl());
    for (const char* name : {"effect", "gone", "given_back", "pack"})
        AssetManager::AddAssetInfo(std::make_shared<AssetInfo>(name + std::string(".vorel3d")));
    Loaded gone, more;
    const auto effect = ResourceManager::Load("effect", first.Callback());
    ResourceManager::Load("gone", gone.Callback());
    const auto givenBack = ResourceManager::Load("given_back");
    const auto pack = ResourceManager::LoadFromPack("pack", "words", second.Callback());
    ResourceManager::LoadFromPack("pack", "more", more.Callback());
    const auto pass = [&](const auto& isOver) {
        // The sleep gives the host real time to answer, while each step advances the simulated
        // clock by 0.1 seconds, so that waits between attempts pass quickly. After 5000 steps the
        // test gives up.
        for (int i = 0; i < 5000 && !isOver(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            engine.Advance(0.1f);
            ResourceManager::Update();
            AssetManager::Update();
            // The handle becomes ready when the failure is reported and has to stay ready while
            // the file is fetched again.
            EXPECT_EQ(effect->IsReady(), first.code.has_value()) << "somebody would wait again";
            // Once the queue is empty, further attempts must not show up as requests, as these
            // would bring back a loading screen.
            const bool isAtRest = ResourceManager::GetDownloadingResourceCount() == 0;
            EXPECT_TRUE(!isAtRest || AssetManager::GetRequestCount() == 0) << "a loading screen would come";
        }
        EXPECT_TRUE(isOver());
    };
    pass([&] { return ResourceManager::GetDownloadingResourceCount() == 0; });
    EXPECT_EQ(first.code, ResultCode::Failed);
    EXPECT_FALSE(effect->GetResource());
    ResourceManager::Unload(givenBack);
    isAway = false;
    // The late files arrive through the handles only; another call of an earlier callback would be
    // reported as told twice.
    pass([&] { return effect->GetResource() && pack->GetResourceByName("more"); });
    EXPECT_EQ(GetText(effect->GetResource()), "here");
    EXPECT_EQ(GetText(pack->GetResourceByName("words")), "here");
    EXPECT_EQ(gone.code, ResultCode::Failed);
    EXPECT_EQ(ResourceManager::GetDownloadingResourceCount(), 0);
    // The file given_back is requested three times in all, so its release has also ended the
    // attempts to fetch it.
    EXPECT_EQ(requestsGivenBack, 3);
}

TEST_F(LoadedFiles, CanBeBuiltIntoTheClient) {
    ResourceManager::Load("hello", first.Callback());
    const auto missing = ResourceManager::Load("missing", second.Callback());
    LoadEverything();
    EXPECT_EQ(GetText(first.asset), "Hello");
    EXPECT_EQ(second.code, ResultCode::Failed);
    EXPECT_TRUE(missing->IsReady());
}

TEST_F(LoadedFiles, SceneIsCreatedForEachRequest) {
    AddBundle("town", {{"map/town.scene", R"({"children": [{"name": "Well"}]})"}});
    const auto countWells = [] {
        int count = 0;
        // Destroying each well lets Find move on to the next, and makes every count cover only the
        // scenes created since the last one.
        while (engine::SceneObject* well = engine::SceneObject::Find("Well")) {
            well->DestroyImmediate();
            ++count;
        }
        return count;
    };
    const auto town = ResourceManager::LoadLevel("town", "town", true, false, first.Callback());
    LoadEverything();
    EXPECT_EQ(first.code, ResultCode::Success);
    EXPECT_EQ(countWells(), 1);
    ResourceManager::LoadLevel("town", "town", true, false, second.Callback());
    Loaded missing;
    // The bundle exists but has no such scene, which is a failure here, unlike a missing file in
    // LoadFromPack.
    ResourceManager::LoadLevel("town", "village", true, false, missing.Callback());
    LoadEverything();
    EXPECT_EQ(second.code, ResultCode::Success);
    EXPECT_EQ(missing.code, ResultCode::Failed);
    EXPECT_EQ(countWells(), 1);
}

TEST_F(LoadedFiles, CallbacksRunInOrderWithinTheTimeLimitOfAFrame) {
    std::vector<int> order;
    for (int i = 0; i < 10; ++i)
        ResourceManager::Load(i == 0 ? "fx" : "hello", [&order, i](const AssetPtr&, Result) {
            order.push_back(i);
            engine::Time::Begin(0.01f); // simulates the time that a callback takes
        });
    ResourceManager::StartProgress();
    EXPECT_TRUE(ResourceManager::IsDownloading);
    while (order.empty())
        Frame();
    // A frame runs callbacks until its time is used up: after the first, 0.01 seconds are spent
    // and there is room for another; after the second there isn't. Two of ten requests give a
    // progress of 0.2.
    EXPECT_EQ(order, (std::vector{0, 1}));
    EXPECT_FLOAT_EQ(ResourceManager::GetProgress(), 0.2f);
    LoadEverything();
    EXPECT_EQ(order, (std::vector{0, 1, 2, 3, 4, 5, 6, 7, 8, 9}));
    EXPECT_EQ(ResourceManager::GetProgress(), 1);
    EXPECT_FALSE(ResourceManager::IsDownloading);
}

TEST_F(LoadedFiles, FailedCallbackDoesNotBlockTheNextFile) {
    AddBundle("empty", {{"only.scene", "{}"}}); // a scene isn't an asset
    // The exception must stay within this one request, or the two requests behind it would never
    // be answered.
    ResourceManager::Load("empty", [](const AssetPtr&, Result) { throw std::runtime_error("a broken table"); });
    // These requests are handled after the first callback has thrown, when the bundle has already been closed.
    ResourceManager::Load("empty", first.Callback());
    ResourceManager::LoadPack("empty", second.Callback());
    LoadEverything();
    EXPECT_EQ(first.code, ResultCode::Success);
    EXPECT_EQ(second.code, ResultCode::Success);
}

} // namespace
} // namespace game
