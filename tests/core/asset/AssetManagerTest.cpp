/*
 * Runs the asset manager end to end against a local server. Assets are put into one temporary
 * folder, listed in manifests with their hashes, fetched through a proxy that can inject faults,
 * and then checked in a second folder, which holds the device's cache. Requests advance while a
 * test runs frames, which move the engine's clock, the HTTP layer and the manager forward
 * together. The manager and the HTTP layer are global, so the fixture starts and terminates them
 * around each test. A changed asset must be published, and the manifest downloaded again, before
 * the manager can know of the change.
 */
#include "FullDisk.h"
#include "TempFolder.h"
#include "core/BuildBytes.h"
#include "core/asset/AssetInfo.h"
#include "core/asset/AssetManager.h"
#include "core/asset/DownloadAllAssetList.h"
#include "core/asset/DownloadAllRequestAsync.h"
#include "core/asset/IRequestAsync.h"
#include "core/asset/LoadStreamingAssetBundleRequestAsync.h"
#include "engine/app/Time.h"
#include "engine/assets/AssetBundle.h"
#include "engine/assets/AssetFixture.h"
#include "engine/assets/TextAsset.h"
#include "engine/net/HttpRequest.h"
#include "net/HttpProxy.h"
#include "server/assets/AssetServer.h"

#include <algorithm>
#include <chrono>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <functional>
#include <future>
#include <optional>
#include <sstream>
#include <thread>

#include <gtest/gtest.h>

namespace game {
namespace {

namespace fs = std::filesystem;
using Bytes = std::vector<std::uint8_t>;

// Size and letter both depend on the index, so that confused files are noticed: asset 2 has 20,002
// bytes, each of them 'c'.
std::string MakeContent(int i) { return std::string(20'000 + i, static_cast<char>('a' + i)); }

// A server with a few assets, and a device whose cache persists when the manager restarts.
class AssetDownloads : public testing::Test {
protected:
    AssetDownloads() : server(remote.Path(), 0) {
        engine::Http::Initialize();
        for (int i = 0; i < 7; ++i)
            Put("models/m" + std::to_string(i), MakeContent(i));
        Publish({"models/m0", "models/m1", "models/m2", "models/m3", "models/m4", "models/m5", "models/m6"});
        Begin();
    }
    // This body runs before the members are destroyed, so the manager and then the HTTP layer end
    // while the proxy, the server and both folders still exist.
    ~AssetDownloads() override {
        AssetManager::Terminate();
        engine::Http::Terminate();
    }

    // Starts the manager on the existing cache folder. Nothing is deleted here, so after a restart
    // the manager finds what the previous run has stored.
    void Begin() {
        engine::Time::Reset(false);
        AssetManager::Initialize();
        AssetManager::SetSavePath(local.Path() + "/");
        AssetManager::SetDownloadURL(proxy.GetUrl());
        AssetManager::Load();
    }
    // An orderly restart, in which the manager can still save its state. For a crash, a test
    // terminates the manager, removes the local manifest and then calls Begin() itself.
    void Restart() {
        AssetManager::Terminate();
        Begin();
    }

    // Creates or replaces a file on the server, but leaves the manifests as they are. The
    // temporary stream is closed at the end of its statement, so the file is complete when the
    // function returns.
    void Put(const std::string& name, const std::string& content) {
        const fs::path path = fs::path(remote.Path()) / name;
        fs::create_directories(path.parent_path());
        std::ofstream(path, std::ios::binary) << content;
    }
    // Reads a file from the cache. A missing file gives an empty string, just like an empty file,
    // so tests compare with content that isn't empty.
    std::string Get(const std::string& name) const {
        std::ifstream stream(local.Path() + "/c/" + name, std::ios::binary);
        return std::string(std::istreambuf_iterator<char>(stream), {});
    }
    // Hashes and sizes are taken from the files as they are at this moment. If a file is replaced
    // later, its entry is out of date until the manifest is written again, which some tests rely
    // on.
    void PutManifest(const std::string& name, const std::vector<std::string>& assets) {
        const Bytes manifest = BuildBytes([&](ByteArrayOutputStream& out) {
            out.WriteInt(0);
            // Version 2 of the format, in which each record ends with the size of the asset.
            out.WriteInt(2);
            out.WriteInt(static_cast<std::int32_t>(assets.size()));
            for (const std::string& asset : assets) {
                std::ostringstream stream; // stays empty if there is no such file
                stream << std::ifstream(remote.Path() + "/" + asset, std::ios::binary).rdbuf();
                const std::string content = stream.str();
                out.WriteCompressedUTF8(asset);
                MD5Hash::GetHexHash({reinterpret_cast<const std::uint8_t*>(content.data()), content.size()}).Write(out);
                out.WriteCompressedInt(static_cast<std::int32_t>(content.size()));
            }
        });
        Put(name, std::string(manifest.begin(), manifest.end()));
    }
    // The root manifest contains the hash of the other manifest, so it has to be written last. In
    // the opposite order, it would describe the previous one.
    void Publish(const std::vector<std::string>& assets) {
        PutManifest("manifest/models.mfs", assets);
        PutManifest("manifest/root.mfs", {"manifest/models.mfs"});
    }

    // While data may still arrive, a frame takes as long as its game time. Otherwise, downloads would time out on a
    // slow machine.
    static void Frame() {
        constexpr float step = 0.02f;
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        engine::Http::Wait(step);
        engine::Time::Begin(step);
        engine::Http::Update();
        AssetManager::Update();
    }
    // Gives up after 10,000 frames, which are 200 seconds of game time. The condition is evaluated
    // once more after the loop, so it must stay true once it is met, even if it does work, like a
    // call of request.Update(). A failed ASSERT_TRUE leaves only this function, and the calling
    // test goes on.
    template <class Done>
    static void RunUntil(Done done) {
        for (int i = 0; i < 10'000 && !done(); ++i)
            Frame();
        ASSERT_TRUE(done());
    }
    // Advances the time in the longest steps that the engine doesn't shorten.
    static void Pass(float seconds) {
        // Rounds up to whole steps, so up to 0.3 seconds more may pass: Pass(1) takes four steps,
        // or 1.2 seconds. Unlike Frame(), it doesn't wait for the network, so that timeouts can be
        // tested quickly: 70 seconds need 234 steps with a pause of a millisecond each.
        for (; seconds > 0; seconds -= 0.3f) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            engine::Time::Begin(0.3f);
            engine::Http::Update();
            AssetManager::Update();
        }
    }
    // The server holds the responses for these paths until the promise is fulfilled or destroyed.
    std::promise<void> HoldAnswers(std::function<bool(const std::string& path)> isHeld) {
        std::promise<void> release;
        // The lambda owns copies of the predicate and of the shared future, so it remains valid
        // after this function returns, and several requests can wait at the same time.
        proxy.findFault = [=, released = release.get_future().share()](const std::string& path) {
            if (isHeld(path))
                released.wait();
            return HttpFault();
        };
        return release;
    }
    // The state of a request started by Open(). The code stays empty until the callback has run,
    // which lets tests distinguish a pending request from a failed one.
    struct Answer {
        std::optional<ResultCode> code;
        std::shared_ptr<IAssetRequestAsync> request;
    };
    // The callback writes through a reference into the Answer. It is therefore allocated on the
    // heap, where its address doesn't change when the pointer is moved, for example into a vector.
    // It has to live until the callback has run.
    static std::unique_ptr<Answer> Open(const std::string& name, bool isRequired = false) {
        auto answer = std::make_unique<Answer>();
        answer->request = AssetManager::CacheOrDownloadAssetBundle(
            name,
            [&code = answer->code](const AssetBundlePtr&, ResultCode result) {
                EXPECT_FALSE(code) << "told twice";
                code = result;
                // True even without a bundle: most assets of the fixture are plain text, and the
                // tests that use Open() are about the transfer.
                return true;
            },
            isRequired);
        return answer;
    }
    // Counts every attempt that reached the proxy, including retries. This shows whether an asset
    // came from the cache or from the server.
    std::ptrdiff_t CountRequests(const std::string& name) const {
        const std::vector<std::string> requests = proxy.GetRequests();
        return std::count(requests.begin(), requests.end(), name);
    }
    // Works only if the manifests are intact. With a broken one, the manager waits for a retry and
    // doesn't call back, so RunUntil() would fail.
    static void DownloadManifest() {
        bool complete = false;
        AssetManager::DownloadManifest([&] { complete = true; });
        RunUntil([&] { return complete; });
    }
    // First the list determines which assets are out of date, then the request fetches them.
    // Returns the number of downloaded files, which is 0 if the cache is current. Tests that
    // expect a failure perform these steps themselves, because success is checked here.
    static std::int32_t DownloadAll() {
        DownloadAllAssetList list;
        while (!list.Update()) {
        }
        DownloadAllRequestAsync request(list);
        RunUntil([&] { return request.Update(); });
        EXPECT_EQ(request.GetFileResultCode(), ResultCode::Success);
        return request.GetDownloadedCount();
    }

    // The order matters: the server needs the path of the folder, and the proxy needs the URL of
    // the server. Destruction runs in reverse.
    TempFolder remote, local;
    server::AssetServer server;
    HttpProxy proxy{server.GetUrl()};
};

TEST_F(AssetDownloads, AreDownloadedAgainOnlyIfChanged) {
    DownloadManifest();
    EXPECT_TRUE(AssetManager::IsManifestUpdate());
    EXPECT_EQ(DownloadAll(), 7);
    EXPECT_TRUE(Get("models/m3") == MakeContent(3));

    Restart();
    DownloadManifest();
    EXPECT_EQ(DownloadAll(), 0);

    Put("models/m3", "new");
    // Both assets are listed, but the hash of models/m0 is the same as before, so only models/m3
    // is downloaded.
    Publish({"models/m0", "models/m3"});
    DownloadManifest();
    EXPECT_TRUE(AssetManager::IsManifestUpdate());
    EXPECT_EQ(DownloadAll(), 1);
    EXPECT_EQ(Get("models/m3"), "new");
    DownloadManifest(); // the manifest hasn't changed
    // The flag is still set from the earlier change. A download that brings nothing new doesn't
    // clear it; only the call below does.
    EXPECT_TRUE(AssetManager::IsManifestUpdate());
    AssetManager::SetManifestUpdate(false); // all changed assets were reloaded
    DownloadManifest();
    EXPECT_FALSE(AssetManager::IsManifestUpdate());
}

TEST_F(AssetDownloads, DownloadContinuesAfterARestart) {
    DownloadManifest();
    {
        // The block ends the request after at least three files, while others may still be under
        // way.
        DownloadAllAssetList list;
        ASSERT_TRUE(list.Update());
        DownloadAllRequestAsync request(list);
        RunUntil([&] { return request.Update() || request.GetDownloadedCount() >= 3; });
    }
    // Files with the extension .tmp are unfinished transfers, and must not count as present.
    const auto have =
        std::count_if(fs::recursive_directory_iterator(local.Path() + "/c/models"), {},
                      [](const fs::directory_entry& entry) { return entry.path().extension() != ".tmp"; });
    ASSERT_GE(have, 3);
    AssetManager::Terminate();
    fs::remove(local.Path() + "/" + AssetManager::LocalManifestPath); // a killed process can't write this file
    Begin();                                                          // restarts as after a crash
    DownloadManifest();
    // The finished files must be recognized without the local manifest. If 4 of them were there,
    // exactly 3 are downloaded now.
    EXPECT_EQ(DownloadAll(), 7 - have);
}

TEST_F(AssetDownloads, DownloadSucceedsDespiteServerErrors) {
    int count = 0;
    proxy.findFault = [&](const std::string&) {
        // The counter is shared by all paths, manifests included, so which file meets which fault
        // depends on the order of the requests. Out of four requests in a row, one is refused, one
        // breaks off after 10 bytes, and two are only delayed.
        switch (count++ % 4) {
            case 0:
                return HttpFault{.status = 503};
            case 1:
                return HttpFault{.breakOffAfter = 10};
            default:
                return HttpFault{.delay = 3};
        }
    };
    DownloadManifest();
    EXPECT_EQ(DownloadAll(), 7);
    for (int i = 0; i < 7; ++i)
        EXPECT_TRUE(Get("models/m" + std::to_string(i)) == MakeContent(i)) << i;
}

// Each transfer is interrupted early, so the file arrives in parts.
TEST_F(AssetDownloads, ResumeInterruptedTransfers) {
    // With 25,000 bytes per transfer, the 60,000 bytes need three: 25,000, 25,000 and 10,000. If
    // each attempt started from the beginning, none would ever reach the end. The halves differ,
    // so that a part in the wrong place is noticed.
    Put("models/m1", std::string(30'000, 'a') + std::string(30'000, 'b'));
    proxy.findFault = [](const std::string& path) {
        return path == "models/m1" ? HttpFault{.breakOffAfter = 25'000} : HttpFault();
    };
    DownloadManifest();
    EXPECT_EQ(DownloadAll(), 7);
    EXPECT_TRUE(Get("models/m1") == std::string(30'000, 'a') + std::string(30'000, 'b'));
}

TEST_F(AssetDownloads, ResumedTransferNeverMixesTwoVersions) {
    Put("models/m1", std::string(60'000, 'a'));
    proxy.findFault = [this, count = 0](const std::string& path) mutable {
        if (path != "models/m1")
            return HttpFault();
        // The file changes when its second request arrives. By then, the client has 25,000 bytes
        // of the old version, and must discard them instead of appending the new data.
        if (++count == 2)
            Put("models/m1", std::string(60'000, 'b'));
        return HttpFault{.breakOffAfter = 25'000};
    };
    DownloadManifest();
    EXPECT_EQ(DownloadAll(), 7);
    EXPECT_TRUE(Get("models/m1") == std::string(60'000, 'b'));
}

TEST_F(AssetDownloads, NextRunReloadsFilesWithWrongHash) {
    proxy.findFault = [](const std::string& path) { return HttpFault{.garbled = path == "models/m1"}; };
    DownloadManifest();
    // The garbled file counts as downloaded in this run. Only the next run notices that its hash
    // differs from the manifest, and fetches this one file again.
    EXPECT_EQ(DownloadAll(), 7);
    proxy.findFault = nullptr;
    Restart();
    DownloadManifest();
    EXPECT_EQ(DownloadAll(), 1);
    EXPECT_TRUE(Get("models/m1") == MakeContent(1));
}

TEST_F(AssetDownloads, MayBeLargerThanTheManifestSays) {
    DownloadManifest();
    // The manifest still promises 20,001 bytes. The larger file must be stored completely, not cut
    // off at the announced size.
    Put("models/m1", std::string(50'000, 'n'));
    EXPECT_EQ(DownloadAll(), 7);
    EXPECT_EQ(Get("models/m1").size(), 50'000u);
}

TEST_F(AssetDownloads, AreNeverWrittenOutsideTheCache) {
    Put("x", "evil");
    // Three ways to leave the cache folder: upwards, by an absolute path, and upwards after a step
    // down. Only models/m0 remains, hence the single download.
    PutManifest("manifest/models.mfs", {"../x", "/etc/x", "a/../../x", "models/m0"});
    PutManifest("manifest/root.mfs", {"manifest/models.mfs"});
    DownloadManifest();
    EXPECT_EQ(DownloadAll(), 1);
    // The cache is the subfolder "c", so "../x" would end up here.
    EXPECT_FALSE(fs::exists(local.Path() + "/x"));
    ResultCode file = ResultCode::Success;
    bool complete = false;
    AssetManager::DownloadBytes("../x", [&](const AssetBytes*, ResultCode, ResultCode fileCode) {
        file = fileCode;
        complete = true;
    });
    // A name that leads out of the cache may be requested, but no file is written there.
    for (int i = 0; i < 100 && !complete; ++i)
        Frame();
    // Both outcomes are accepted: no callback within the 100 frames, or a callback that reports
    // that the file wasn't stored.
    EXPECT_TRUE(!complete || file == ResultCode::Failed);
    EXPECT_FALSE(fs::exists(local.Path() + "/x"));
}

TEST_F(AssetDownloads, AreDeliveredEvenIfTheCacheIsNotWritable) {
    // A file with the name of the cache folder prevents the folder from being created.
    std::ofstream(local.Path() + "/c") << "a file where the cache should be";
    Bytes got;
    ResultCode file = ResultCode::Success;
    // The callback gets two results: the data can arrive even though storing the file fails. No
    // manifest has been downloaded here, and the request works without one.
    AssetManager::DownloadBytes("models/m2", [&](const AssetBytes* data, ResultCode, ResultCode fileCode) {
        got = *data;
        file = fileCode;
    });
    RunUntil([&] { return !got.empty(); });
    EXPECT_EQ(got.size(), 20'002u);
    EXPECT_EQ(file, ResultCode::Failed);
}

// If the disk is full, the old file stays intact, and the next run continues.
TEST_F(AssetDownloads, KeepTheOldFileWhenTheDiskIsFull) {
    DownloadManifest();
    EXPECT_EQ(DownloadAll(), 7);
    Put("models/m4", std::string(50'000, 'n'));
    Publish({"models/m4"});
    DownloadManifest();
    {
        // The new version has 50,000 bytes and doesn't fit. The shortage ends with this block, so
        // that the run after the restart can store the file.
        const FullDisk full(30'000);
        DownloadAllAssetList list;
        ASSERT_TRUE(list.Update());
        DownloadAllRequestAsync request(list);
        RunUntil([&] { return request.Update(); });
        EXPECT_EQ(request.GetFileResultCode(), ResultCode::Failed);
    }
    EXPECT_TRUE(Get("models/m4") == MakeContent(4));
    // The failed attempt must not leave its partial file behind.
    for (const fs::directory_entry& file : fs::recursive_directory_iterator(local.Path() + "/c"))
        EXPECT_NE(file.path().extension(), ".tmp") << file.path();
    Restart();
    DownloadManifest();
    EXPECT_EQ(DownloadAll(), 1);
    EXPECT_EQ(Get("models/m4").size(), 50'000u);
}

// Bundles come from the server, then from the cache, and again from the server if the cached file is damaged.
TEST_F(AssetDownloads, OpenBundlesFromServerAndCache) {
    const Bytes zip = engine::MakeBundle({{"words.txt", "hello"}});
    Put("models/m5", std::string(zip.begin(), zip.end()));
    Publish({"models/m5"});
    // Opens the bundle and returns the text in it, or an empty string if that fails.
    const auto open = [&] {
        std::string text;
        AssetManager::CacheOrDownloadAssetBundle("models/m5", [&](const AssetBundlePtr& bundle, ResultCode code) {
            EXPECT_EQ(code, ResultCode::Success);
            const auto words = bundle ? std::dynamic_pointer_cast<engine::TextAsset>(bundle->Load("words")) : nullptr;
            text = words ? words->GetText() : "";
            return bundle != nullptr;
        });
        // Waits until no request is left, not until there is a text, because the text stays empty
        // on failure. The callback also refers to local variables, so it must be done before the
        // lambda returns.
        RunUntil([] { return AssetManager::GetRequestCount() == 0; });
        return text;
    };
    DownloadManifest();
    EXPECT_EQ(open(), "hello");
    EXPECT_EQ(CountRequests("models/m5"), 1);
    EXPECT_EQ(open(), "hello");
    // Still one request, so the second opening was served from the cache. Each damage below adds
    // exactly one.
    EXPECT_EQ(CountRequests("models/m5"), 1);
    std::ofstream(local.Path() + "/c/models/m5") << "damaged";
    EXPECT_EQ(open(), "hello");
    EXPECT_EQ(CountRequests("models/m5"), 2);
    std::string changed(zip.begin(), zip.end());
    // The name has 9 characters, so this changes the third byte after its first occurrence.
    ++changed[changed.find("words.txt") + 11]; // damages a file, but not the bundle's structure
    std::ofstream(local.Path() + "/c/models/m5", std::ios::binary) << changed;
    EXPECT_EQ(open(), "hello");
    EXPECT_EQ(CountRequests("models/m5"), 3);
}

TEST_F(AssetDownloads, FailWhenTheServerRefusesThem) {
    DownloadManifest();
    // Status 0 stands for no fault here, so the other assets are delivered normally.
    proxy.findFault = [](const std::string& path) { return HttpFault{.status = path == "models/m0" ? 404 : 0}; };
    const auto refused = Open("models/m0");
    RunUntil([&] { return refused->code.has_value(); });
    EXPECT_EQ(refused->code, ResultCode::Failed);
    // A refused file is tried three times before the request fails. As the asset isn't required,
    // it isn't reported as broken either.
    EXPECT_EQ(CountRequests("models/m0"), 3);
    EXPECT_EQ(AssetManager::GetBrokenAsset(), "");

    DownloadAllAssetList list;
    ASSERT_TRUE(list.Update());
    DownloadAllRequestAsync request(list);
    RunUntil([&] { return request.Update(); });
    EXPECT_EQ(request.GetFileResultCode(), ResultCode::Failed);
    // One refused file makes the overall result a failure, but the files after it are still
    // downloaded.
    EXPECT_TRUE(Get("models/m6") == MakeContent(6));

    const auto required = Open("models/m0", true); // if it fails, the player can retry
    RunUntil([] { return !AssetManager::GetBrokenAsset().empty(); });
    proxy.findFault = nullptr;
    // A required asset doesn't report its failure to the callback. The request stays open until
    // the broken asset is reset, which starts the next attempt. The fault is removed before that,
    // so this attempt succeeds.
    EXPECT_FALSE(required->code);
    AssetManager::SetBrokenAsset("");
    RunUntil([&] { return required->code == ResultCode::Success; });
}

TEST_F(AssetDownloads, DownloadSucceedsAfterSlowResponse) {
    DownloadManifest();
    const auto late = Open("models/m0");
    std::promise<void> release = HoldAnswers([](const std::string&) { return true; });
    Pass(70); // the first attempt has timed out, and the second one is still running
    RunUntil([&] { return CountRequests("models/m0") == 2; }); // the server's thread may need a moment
    EXPECT_FALSE(late->code);
    release.set_value();
    // Both attempts are answered now, but the callback may run only once, which Open() checks.
    RunUntil([&] { return late->code == ResultCode::Success; });
}

// Downloads without a response don't block other downloads, and finally time out.
TEST_F(AssetDownloads, StalledDownloadsDoNotBlockOthers) {
    DownloadManifest();
    // The comparison is alphabetical and holds back models/m0 to models/m4. It would match the
    // manifests as well, so these have to be downloaded before.
    const std::promise<void> release = HoldAnswers([](const std::string& path) { return path < "models/m5"; });
    std::vector<std::unique_ptr<Answer>> silent;
    for (int i = 0; i < 5; ++i)
        silent.push_back(Open("models/m" + std::to_string(i)));
    const auto other = Open("models/m5");
    // Gives the manager time to get past the five stalled requests. They aren't given up for that:
    // models/m0 is still pending 50 seconds later.
    Pass(11);
    RunUntil([&] { return other->code == ResultCode::Success; });
    silent[4]->request->Cancel();
    // Cancel() calls back immediately, without another frame.
    EXPECT_EQ(silent[4]->code, ResultCode::Cancel);
    Pass(50);
    EXPECT_FALSE(silent[0]->code);
    Pass(50);
    // The fifth request was cancelled above, so only four can time out.
    for (int i = 0; i < 4; ++i)
        EXPECT_EQ(silent[i]->code, ResultCode::Failed) << i;
}

// After a timeout, the next files use a shorter one until a response arrives.
TEST_F(AssetDownloads, UseShorterTimeoutAfterATimeout) {
    DownloadManifest();
    std::promise<void> release = HoldAnswers([](const std::string&) { return true; });
    const auto first = Open("models/m0"), second = Open("models/m4");
    Pass(95);
    EXPECT_EQ(first->code, ResultCode::Failed);
    EXPECT_EQ(second->code, ResultCode::Failed);
    const auto soon = Open("models/m1");
    Pass(10); // the timeout, which is shorter after the failures, isn't over yet
    EXPECT_FALSE(soon->code);
    Pass(6);
    // This file fails after about 16 seconds, whereas the first two were given up to 95.
    EXPECT_EQ(soon->code, ResultCode::Failed);
    const auto atOnce = Open("models/m2");
    Pass(1);
    // With still no response after all these failures, the next file has hardly any time left and
    // fails within 1.2 seconds.
    EXPECT_EQ(atOnce->code, ResultCode::Failed);
    release.set_value();
    Pass(15);
    const auto back = Open("models/m3");
    RunUntil([&] { return back->code == ResultCode::Success; });
    const auto again = Open("models/m1");
    // The asset that failed before can be loaded now, so a failure isn't held against the file
    // itself.
    RunUntil([&] { return again->code == ResultCode::Success; });
}

// A cancelled download continues in the background, and isn't restarted for the next request.
TEST_F(AssetDownloads, CancelledDownloadContinuesInBackground) {
    // 30 MiB take more than one frame to arrive, so the request can be cancelled in the middle of
    // the transfer.
    const Bytes zip = engine::MakeBundle({{"large.txt", std::string(30u << 20, 'x')}});
    Put("models/m5", std::string(zip.begin(), zip.end()));
    Publish({"models/m5"});
    DownloadManifest();
    const auto givenUp = Open("models/m5");
    // Progress shows that data is arriving. Cancelled earlier, the request might not have started
    // a transfer that could continue.
    RunUntil([&] { return givenUp->request->GetProgress() > 0; });
    givenUp->request->Cancel();
    EXPECT_EQ(givenUp->code, ResultCode::Cancel);
    RunUntil([] { return AssetManager::GetRequestCount() == 0; });
    const auto again = Open("models/m5");
    RunUntil([&] { return again->code == ResultCode::Success; });
    // A single request for both openings: the second one used the data of the cancelled download.
    EXPECT_EQ(CountRequests("models/m5"), 1);
}

TEST_F(AssetDownloads, KeepPreviousManifestAfterCancelledDownload) {
    DownloadManifest(); // stores the manifest in the cache
    // Cancels after 0 to 29 frames, to hit the download at different stages. Whatever was done
    // until then, the next download must still produce a complete asset list.
    for (int frames = 0; frames < 30; ++frames) {
        Restart();
        const auto request = AssetManager::DownloadManifest([] {});
        for (int i = 0; i < frames; ++i)
            Frame();
        request->Cancel();
        DownloadManifest();
        EXPECT_TRUE(AssetManager::GetAssetList().contains("models/m0")) << frames;
    }
}

// The download succeeds only after the file has been published again and the player has retried.
TEST_F(AssetDownloads, PlayerCanRetryBrokenFiles) {
    const Bytes zip = engine::MakeBundle({{"words.txt", "hello"}});
    std::string changed(zip.begin(), zip.end());
    ++changed[changed.find("words.txt") + 11]; // damages a file, but not the bundle's structure
    // Two kinds of damage: a bundle with a broken file in it, and data that isn't a bundle at all.
    for (const std::string& broken : {changed, std::string("no bundle")}) {
        Put("models/m5", broken);
        Publish({"models/m5"});
        DownloadManifest();
        bool isOpen = false;
        const auto complete = [&](const AssetBundlePtr& bundle, ResultCode) { return isOpen = bundle != nullptr; };
        AssetManager::CacheOrDownloadAssetBundle("models/m5", complete, true);
        // The first retry meets the same broken file, so the asset is reported again. Before the
        // second one, the file is repaired.
        for (int time = 0; time < 2; ++time) {
            RunUntil([] { return !AssetManager::GetBrokenAsset().empty(); });
            EXPECT_EQ(AssetManager::GetBrokenAsset(), "models/m5");
            const std::size_t requests = proxy.GetRequests().size();
            for (int i = 0; i < 50; ++i)
                Frame();
            // No request was sent during the 50 frames: the manager waits for the player instead
            // of retrying by itself.
            EXPECT_EQ(proxy.GetRequests().size(), requests);
            // The manifest isn't written again and still has the hash of the broken file. The
            // repaired one is accepted nevertheless.
            if (time == 1)
                Put("models/m5", std::string(zip.begin(), zip.end()));
            AssetManager::SetBrokenAsset("");
        }
        RunUntil([&] { return isOpen; });
    }
}

TEST_F(AssetDownloads, PlayerCanRetryBrokenManifests) {
    for (const std::string name : {"manifest/root.mfs", "manifest/models.mfs"}) {
        const Bytes root = BuildBytes([](ByteArrayOutputStream& out) { out.WriteInt(0); });
        // The second asset differs between the two rounds, so the manifests get new hashes and
        // aren't taken from the cache.
        Publish({"models/m5", name == "manifest/root.mfs" ? "models/m4" : "models/m3"});
        // Written after Publish(), which would otherwise replace it. For models.mfs, the root
        // manifest thus keeps the hash of the intact file.
        Put(name, std::string(root.begin(), root.end())); // a truncated file
        bool isComplete = false;
        AssetManager::DownloadManifest([&] { isComplete = true; });
        RunUntil([] { return !AssetManager::GetBrokenAsset().empty(); });
        EXPECT_EQ(AssetManager::GetBrokenAsset(), name);
        EXPECT_FALSE(isComplete);
        // Replaces both manifests with intact ones before the retry is allowed.
        Publish({"models/m5"});
        AssetManager::SetBrokenAsset("");
        RunUntil([&] { return isComplete; });
    }
}

TEST_F(AssetDownloads, OpenBundlesWithoutTheCache) {
    const Bytes zip = engine::MakeBundle({{"words.txt", "hello"}});
    Put("models/m5", std::string(zip.begin(), zip.end()));
    int bundles = 0, answers = 0;
    for (const char* name : {"models/m5", "models/m6", "absent"})
        for (const bool sync : {true, false})
            AssetManager::AddRequest(std::make_shared<LoadStreamingAssetBundleRequestAsync>(
                std::make_shared<AssetInfo>(name), sync, [&](const AssetBundlePtr& bundle, ResultCode code) {
                    EXPECT_EQ(code, ResultCode::Success);
                    bundles += bundle != nullptr;
                    ++answers;
                }));
    RunUntil([&] { return answers == 6; });
    EXPECT_EQ(bundles, 2);
    EXPECT_FALSE(fs::exists(local.Path() + "/c"));
}

TEST_F(AssetDownloads, NamesMayContainSpecialCharacters) {
    // Space, '%', '#' and '?' have a special meaning in URLs or aren't allowed there. If "100%25"
    // were decoded once too often, it would become "100%". Each file contains its own name, so
    // that confused files are noticed.
    const std::string names[] = {"models/a b", "models/100%25", "models/あ#1?x"};
    for (const std::string& name : names)
        Put(name, name);
    Publish({std::begin(names), std::end(names)});
    DownloadManifest();
    EXPECT_EQ(DownloadAll(), 3);
    for (const std::string& name : names)
        EXPECT_EQ(Get(name), name);
}

TEST_F(AssetDownloads, CallBackImmediatelyWhenCurrentOrCancelled) {
    DownloadManifest();
    DownloadAll();
    int calls = 0;
    // The cached file is current, so there is no request to return. The callback runs during the
    // call, with success but without data.
    EXPECT_FALSE(AssetManager::DownloadBytes("models/m2", [&](const AssetBytes* data, ResultCode code, ResultCode) {
        calls += !data && code == ResultCode::Success;
    }));
    // A name that isn't in the manifest gives no request.
    EXPECT_FALSE(AssetManager::CacheOrDownloadAssetBundle("unknown", nullptr));
    const auto request =
        AssetManager::CacheOrDownloadAssetBundle("models/m2", [&](const AssetBundlePtr&, ResultCode code) {
            calls += code == ResultCode::Cancel;
            return true;
        });
    request->Cancel();
    // One call for the current file, and one for the cancelled request, both without running a
    // frame.
    EXPECT_EQ(calls, 2);
    AssetManager::CleanCache();
    EXPECT_FALSE(fs::exists(local.Path() + "/c"));
}

} // namespace
} // namespace game
