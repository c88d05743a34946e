/*
 * Checks loading from asset bundles, which are ZIP archives built in memory by `MakeBundle`, with
 * much weight on files that are damaged or far more costly than their size suggests. A bundle is
 * opened, then asked for assets by path or name, and failure shows as a null result. Several tests
 * build many files that are harmless one by one and check that a limit applies to their sum. The
 * fixture starts graphics and the scene tree, which materials, models and scenes need.
 */
#include "TempFolder.h"
#include "engine/assets/AssetBundle.h"
#include "engine/assets/AssetCatalog.h"
#include "engine/assets/AssetFixture.h"
#include "engine/assets/FilePrefetcher.h"
#include "engine/assets/ModelCard.h"
#include "engine/assets/Resources.h"
#include "engine/assets/TextAsset.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Material.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

namespace engine {
namespace {

std::string GetAssetText(const std::shared_ptr<Asset>& asset) {
    // Casting a null pointer gives null again, so a failed load shows up as a wrong text instead
    // of a crash.
    const auto* text = dynamic_cast<const TextAsset*>(asset.get());
    return text ? std::string(text->GetText()) : "(no text)";
}

class AssetBundles : public testing::Test {
protected:
    AssetBundles() {
        Graphics::Initialize(64, 64);
        SceneTree::Initialize();
    }
    ~AssetBundles() override {
        // Assets go first, while the scene tree and graphics still exist. This runs even in tests
        // that never initialize the resources.
        Resources::Terminate();
        SceneTree::Terminate();
        Graphics::Terminate();
    }
};

TEST_F(AssetBundles, GiveTheirFilesByPathAndByName) {
    // The three bytes before "two" are a UTF-8 byte order mark, which isn't part of the loaded
    // text. The names keep the order of the archive.
    const auto bundle = AssetBundle::Open(MakeBundle({{"assets/b.txt", "\xEF\xBB\xBFtwo"}, {"assets/a.bytes", "one"}}));
    ASSERT_TRUE(bundle);
    EXPECT_EQ(bundle->GetAssetNames(), (std::vector<std::string>{"assets/b.txt", "assets/a.bytes"}));
    const std::shared_ptr<Asset> a = bundle->Load("assets/a.bytes");
    EXPECT_EQ(GetAssetText(a), "one");
    EXPECT_EQ(a->name, "a");
    // The short name and the path without its extension lead to the same object, not to a second
    // copy.
    EXPECT_EQ(bundle->Load("a"), a);
    EXPECT_EQ(bundle->Load("assets/a"), a);
    EXPECT_EQ(GetAssetText(bundle->Load("b")), "two");
    EXPECT_FALSE(bundle->Load("c"));
    // Closing prevents further loading, but assets that were already handed out stay usable.
    bundle->Close();
    EXPECT_FALSE(bundle->Load("a"));
    EXPECT_EQ(GetAssetText(a), "one");
}

TEST_F(AssetBundles, RejectDamagedFilesAndUnsafePaths) {
    EXPECT_FALSE(AssetBundle::Open(std::vector<std::uint8_t>{}));
    EXPECT_FALSE(AssetBundle::Open(std::string("/no/such/file")));
    // One path that is absolute, leaves the folder or isn't in plain form makes the whole bundle
    // unusable.
    for (const char* name : {"../a.txt", "/a.txt", "a/../../b.txt", "a\\b.txt", "c:a.txt", "a//b.txt"})
        EXPECT_FALSE(AssetBundle::Open(MakeBundle({{name, "x"}}))) << name;

    const std::string content = "some content";
    const std::vector<std::uint8_t> bytes = MakeBundle({{"a.txt", content}, {"b.txt", "sound"}});
    // A ZIP archive is read from its end, so cutting off the last 30 bytes removes the record that
    // leads to its directory.
    EXPECT_FALSE(AssetBundle::Open(std::vector<std::uint8_t>(bytes.begin(), bytes.end() - 30)));
    std::vector<std::uint8_t> damaged = bytes;
    // The content is stored uncompressed and can be found in the archive. One flipped bit no
    // longer fits the checksum, which affects this file but not the other.
    std::search(damaged.begin(), damaged.end(), content.begin(), content.end())[3] ^= 1;
    const auto bundle = AssetBundle::Open(damaged);
    ASSERT_TRUE(bundle);
    EXPECT_FALSE(bundle->Load("a"));
    EXPECT_EQ(GetAssetText(bundle->Load("b")), "sound");

    // The directory at the end claims a size that the compressed data can't expand to.
    std::vector<std::uint8_t> lying = bytes;
    // These bytes begin an entry of the directory. The first match belongs to `a.txt`.
    const std::uint8_t entry[] = {'P', 'K', 1, 2};
    const auto directory = std::search(lying.begin(), lying.end(), entry, entry + 4);
    // Bytes 24 to 27 of an entry hold the uncompressed size, lowest byte first. 0x0F in the
    // highest gives 15 * 2^24, about 250 million.
    directory[27] = 0x0F; // claims a size of 250 MB
    const auto liar = AssetBundle::Open(lying);
    // The bundle may be refused as a whole or only when the file is loaded.
    EXPECT_FALSE(liar && liar->Load("a"));
}

TEST_F(AssetBundles, RejectHighlyCompressedFiles) {
    // 40 MiB of one repeated character shrink to less than 100 kB. Opening the bundle is still
    // fine, as the file is only refused when it is loaded.
    const std::vector<std::uint8_t> bytes = MakeBundle({{"a.template", std::string(40 << 20, '[')}}, true);
    EXPECT_LT(bytes.size(), 100'000u);
    const auto bundle = AssetBundle::Open(bytes);
    ASSERT_TRUE(bundle);
    EXPECT_FALSE(bundle->Load("a"));
}

// All objects of a bundle share one limit. Otherwise a small bundle could take minutes to load.
TEST_F(AssetBundles, LimitTheObjectsOfAllTheirFilesTogether) {
    for (const std::string kind : {".scene", ".template"}) {
        std::vector<std::pair<std::string, std::string>> files{{"crowd0.template", "{}"}};
        for (int i = 0; i < 4; ++i) {
            std::string ten;
            // Each level contains the one below ten times, so `crowd4` has 10^4 objects at its
            // lowest level alone. The 20 copies together would need more than 200,000.
            for (int j = 0; j < 10; ++j)
                ten += (j ? ", " : "") + (R"({"template": "crowd)" + std::to_string(i)) + R"("})";
            files.emplace_back("crowd" + std::to_string(i + 1) + ".template", R"({"children": [)" + ten + "]}");
        }
        for (int i = 0; i < 20; ++i)
            files.emplace_back("copy" + std::to_string(i) + kind, R"({"children": [{"template": "crowd4"}]})");
        const auto bundle = AssetBundle::Open(MakeBundle(files));
        ASSERT_TRUE(bundle);
        int made = 0;
        for (int i = 0; i < 20; ++i) {
            const std::string name = "copy" + std::to_string(i);
            if (kind == ".template") {
                made += bundle->Load(name) != nullptr;
                continue;
            }
            const auto loading = SceneTree::Load(name, false);
            // Loading a scene only finishes during an update, so the result is known after it.
            SceneTree::Update();
            made += loading->IsDone() && !loading->HasFailed();
        }
        // A few copies must load, so that the limit doesn't hinder normal use, but not even half
        // of them may.
        EXPECT_GT(made, 1) << kind;
        EXPECT_LT(made, 10) << kind;
    }
}

// A small file can take a long time to decode, and any number of others can refer to it.
TEST_F(AssetBundles, DecodeEachFileOnceEvenIfRejected) {
    std::vector<std::pair<std::string, std::string>> files{{"good.glb", MakeCellFile(kCells[0])}, {"bad.glb", "glTF"}};
    for (int i = 0; i < 3; ++i) // templates that load a model, and are refused after that
        for (const std::string model : {"good", "bad"})
            files.emplace_back(model + std::to_string(i) + ".template", R"({"template": ")" + model + R"(", "x": 1})");
    std::vector<std::string> paths;
    for (const auto& [path, content] : files)
        paths.push_back(path);
    // Counts how often each file is read. The catalog asks by index, in the order of `paths`.
    std::vector<int> readings(files.size());
    AssetCatalog catalog(
        paths,
        [&](std::size_t file) {
            ++readings[file];
            return std::vector<std::uint8_t>(files[file].second.begin(), files[file].second.end());
        },
        nullptr, 1);
    const auto ahead = catalog.ReadAhead(paths);
    // Only the good model loads. The second round shows that failures are remembered too, as the
    // counts below stay at 1.
    for (int times = 0; times < 2; ++times)
        for (std::size_t i = 0; i < paths.size(); ++i)
            EXPECT_EQ(catalog.Load(paths[i]) != nullptr, i == 0) << paths[i];
    EXPECT_EQ(readings, std::vector<int>(files.size(), 1));
}

TEST_F(AssetBundles, LimitTheMemoryOfAllTheirModelsTogether) {
    std::vector<std::pair<std::string, std::string>> files;
    // The accessor names no data, which glTF defines as zeros, so the million vertices take almost
    // no space in the file. In memory, positions and normals need 12 bytes each per vertex, or 24
    // MB per model.
    for (int i = 0; i < 9; ++i)
        files.emplace_back(std::to_string(i) + ".glb", MakeCellFile({"", R"({"/accessors/0":
            {"componentType": 5126, "type": "VEC3", "count": 1000000}, "/meshes/0/primitives/0": {"attributes": {
            "POSITION": 0, "NORMAL": 0}, "indices": 3}})"}));
    const std::vector<std::uint8_t> bytes = MakeBundle(files, true);
    EXPECT_LT(bytes.size(), 10'000u);
    const auto bundle = AssetBundle::Open(bytes);
    const auto ahead = bundle->ReadAhead();
    int loaded = 0;
    for (const std::string& name : bundle->GetAssetNames())
        loaded += bundle->Load(name) != nullptr;
    // The first models load until the shared limit is reached. It must not allow four of the nine.
    EXPECT_GT(loaded, 0);
    EXPECT_LT(loaded, 4);

    std::string all; // loads the models without decoding them ahead
    for (const auto& [path, content] : files)
        all += (all.empty() ? R"({"template": ")" : R"(, {"template": ")") + path + R"("})";
    files.emplace_back("all.template", R"({"children": [)" + all + "]}");
    // One template needs all nine models, so it must fail as a whole.
    EXPECT_FALSE(AssetBundle::Open(MakeBundle(files, true))->Load("all"));
}

// A scan of a progressive JPEG can be tiny, but still passes over all pixels.
TEST_F(AssetBundles, LimitTheScansOfTheirImages) {
    const auto makeImage = [](int scans) {
        // The headers of an image with 8192 x 8192 grey pixels.
        std::vector<std::uint8_t> jpeg{0xFF, 0xD8, 0xFF, 0xC2, 0, 11, 8, 0x20, 0, 0x20, 0, 1, 1, 0x11, 0};
        // A scan adds 11 bytes, but covers 8192 * 8192, or 67 million pixels. A hundred of them
        // take 1,100 bytes and almost 7 billion steps.
        for (int i = 0; i < scans; ++i)
            jpeg.insert(jpeg.end(), {0xFF, 0xDA, 0, 8, 1, 1, 0, 0, 0, 0, 0});
        return jpeg;
    };
    // Each call has a budget of its own, so the first image doesn't use up that of the second.
    EXPECT_NO_THROW(DecodingBudget().SpendOnPicture(makeImage(12))); // usual programs write ten scans
    EXPECT_THROW(DecodingBudget().SpendOnPicture(makeImage(100)), AssetError);
}

// Sounds are only decoded in the background.
TEST_F(AssetBundles, DoNotDecodeSoundsThatOtherFilesReferTo) {
    // The length is given because the text contains zero bytes, at the first of which it would
    // otherwise end.
    std::string tone(
        "RIFF\x28\0\0\0WAVEfmt \x10\0\0\0\x01\0\x01\0\x80\xBB\0\0\0\x77\x01\0\x02\0\x10\0data\x04\0\0\0abcd", 48);
    const auto bundle =
        AssetBundle::Open(MakeBundle({{"a.wav", tone}, {"b.wav", tone}, {"a.template", R"({"template": "a.wav"})"}}));
    EXPECT_FALSE(bundle->Load("a.template"));
    // Loading the sound directly doesn't decode it either. It must be read ahead first, as is done
    // for `b.wav` below.
    EXPECT_FALSE(bundle->Load("a.wav"));
    auto ahead = bundle->ReadAhead("b.wav");
    std::shared_ptr<Asset> sound = bundle->Load("b.wav");
    EXPECT_TRUE(sound);
    // The new reading is requested before the assignment drops the old one.
    ahead = bundle->ReadAhead("b.wav"); // for another user, just before the first one is done
    // With no user left, the sound must come from the second reading.
    sound.reset();
    EXPECT_TRUE(bundle->Load("b.wav"));
}

// Each template contains the next one.
TEST_F(AssetBundles, LoadAssetsThatWereNestedTooDeepBefore) {
    std::vector<std::pair<std::string, std::string>> files{{"t0.template", "{}"}};
    // A chain of 20 templates down to `t0`, which is empty.
    for (int i = 1; i <= 20; ++i)
        files.emplace_back("t" + std::to_string(i) + ".template",
                           R"({"template": "t)" + std::to_string(i - 1) + R"("})");
    const auto bundle = AssetBundle::Open(MakeBundle(files));
    // The depth is a matter of where loading starts, so this failure must not be remembered as a
    // fault of the files.
    EXPECT_FALSE(bundle->Load("t20"));
    // While `part` is held, `t20` only has to load the ten templates above it.
    const auto part = bundle->Load("t10");
    EXPECT_TRUE(part);
    EXPECT_TRUE(bundle->Load("t20"));
}

TEST_F(AssetBundles, LoadShadersOfTheirMaterials) {
    const auto bundle =
        AssetBundle::Open(MakeBundle({{"fx/Mist.shader", "queue 3100\n---\nvec4 Shade() { return _Color; }"},
                                      {"mist.material", R"({"shader": "fx/Mist"})"}}));
    const auto material = std::dynamic_pointer_cast<Material>(bundle->Load("mist.material"));
    ASSERT_TRUE(material);
    // The queue comes from the head of the shader, which the material names without its extension.
    EXPECT_EQ(material->GetRenderQueue(), 3100);
}

TEST_F(AssetBundles, LoadScenesOnlyWhileOpen) {
    const TempFolder folder;
    const std::string path = folder / "scenes.bundle";
    const std::vector<std::uint8_t> bytes =
        MakeBundle({{"map/town.scene", R"({"children": [{"name": "Well"}]})"}, {"map/info.txt", ""}});
    // The temporary stream is closed at the end of this statement, so the file is complete before
    // it is opened.
    std::ofstream(path, std::ios::binary).write(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    BundleOpening opening(path);
    // Opening takes several steps, so that a caller can spread it over frames. The bundle is ready
    // once `Advance` returns true.
    EXPECT_FALSE(opening.Advance());
    while (!opening.Advance()) {
    }
    ASSERT_TRUE(opening.GetBundle());
    // Scenes aren't listed among the assets. They are loaded through the scene tree, by name.
    EXPECT_EQ(opening.GetBundle()->GetAssetNames(), std::vector<std::string>{"map/info.txt"});
    SceneTree::Load("town", false);
    SceneTree::Update();
    EXPECT_TRUE(SceneObject::Find("Well"));

    // Opening the same bundle again replaces the first one.
    const auto again = AssetBundle::Open(path);
    opening.GetBundle()->Close();
    const auto loading = SceneTree::Load("town", false);
    // The first load was requested while the bundle was open, but it hadn't run yet, so it fails
    // just like the later one. The current scene stays in place.
    again->Close();
    const auto late = SceneTree::Load("town", false);
    SceneTree::Update();
    EXPECT_TRUE(loading->HasFailed() && late->HasFailed());
    EXPECT_TRUE(SceneObject::Find("Well"));
}

TEST_F(AssetBundles, BundlesTakePrecedenceOverTheResourcesFolder) {
    const TempFolder temporary;
    const std::filesystem::path folder = temporary / "resources";
    std::filesystem::create_directories(folder / "ui");
    std::ofstream(folder / "ui" / "text.template") << R"({"tag": "Text"})";
    std::ofstream(folder / "readme.txt") << "read me";
    Resources::Initialize(folder.string());
    EXPECT_EQ(GetAssetText(Resources::Load("readme")), "read me");
    EXPECT_FALSE(Resources::Load("ui/none"));
    // The file exists, but a path that leaves the folder is refused even if it leads back into it.
    EXPECT_FALSE(Resources::Load("../resources/readme"));

    // The bundle has no `ui/text`, so the reference is resolved in the resources folder. The
    // result takes its tag from there and its name from its own file.
    const auto bundle = AssetBundle::Open(MakeBundle({{"label.template", R"({"template": "ui/text"})"}}));
    const auto label = std::dynamic_pointer_cast<Template>(bundle->Load("label"));
    ASSERT_TRUE(label);
    EXPECT_EQ(label->GetRoot().tag, "Text");
    EXPECT_EQ(label->GetRoot().name, "label");
}

} // namespace
} // namespace engine
