/*
 * Feeds small models and texts held in memory to the import tools, then checks the item pictures
 * they draw and the complaints they print. Each test fills a Files collection under the paths that
 * a real import would use, because the path decides how a file is treated. Warnings are read from
 * the captured standard error, where no output means that the input was accepted. With sanitizers
 * the same three tests exist but are skipped.
 */
#include <gtest/gtest.h>

#ifdef BRIGHTMERE_SANITIZE // the tools that build the world aren't compiled with sanitizers

TEST(ImportedModels, IconsShowTheirOwnColours) { GTEST_SKIP(); }
TEST(ImportedModels, WarnAboutUnusableModels) { GTEST_SKIP(); }
TEST(ImportedModels, ReportUnknownNamesInTemplates) { GTEST_SKIP(); }

#else

#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/item/MasterItemData.h"
#include "engine/assets/ModelCard.h"
#include "engine/graphics/Picture.h"
#include "world/assets/ImportRules.h"
#include "world/things/ImportedModels.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"

namespace world {
namespace {

// Makes a model file from a base model and a JSON object of changes, whose keys are paths into the
// model's own JSON, such as "/materials/0". "{}" leaves the model as it is.
std::vector<std::uint8_t> MakeSquare(const char* changes) {
    const std::string file = engine::MakeCellFile({"", changes});
    return {file.begin(), file.end()};
}
constexpr const char* red = R"({"/materials/0": {"pbrMetallicRoughness": {"baseColorFactor": [1, 0, 0, 1]}}})";
constexpr const char* green = R"({"/materials/0": {"pbrMetallicRoughness": {"baseColorFactor": [0, 1, 0, 1]}}})";

TEST(ImportedModels, IconsShowTheirOwnColours) {
    constexpr std::int32_t sword = 999'001, chair = 999'002;
    game::MasterDatas tables;
    tables.masterAvatarWeaponData->records.emplace_back().modelName = "blade";
    // The records are resized before references to them are taken, as growing a vector later could
    // leave those dangling.
    tables.masterHousingObjectData->records.resize(1);
    game::HousingObjectData& furniture = tables.masterHousingObjectData->records[0];
    furniture.id = chair;
    furniture.category = game::HousingObjectCategory::Furniture;
    furniture.modelName = "chair";
    tables.masterItemData->records.resize(2);
    game::ItemData &weapon = tables.masterItemData->records[0], &piece = tables.masterItemData->records[1];
    weapon.id = sword;
    weapon.itemCategory = game::ItemCategory::Sword;
    piece.id = chair;
    piece.itemCategory = game::ItemCategory::Furniture;
    piece.itemEffects[0].type = game::CommandEffectType::HousingObject;
    // Leads from the item to its model: the effect's value is the id of the housing record, and
    // that record names "chair".
    piece.itemEffects[0].value1 = chair;

    Files imported, pictures;
    imported.Add("models/equip/blade/blade.glb", MakeSquare(red));
    imported.Add("models/housing/furniture/chair/chair.glb", MakeSquare(green));
    AddItemPictures(pictures, {}, ImportedModels(imported), tables);
    // Items get a picture named after their id, and the chair gets one more under its model name.
    for (const auto& [path, isRed] : {std::pair{"ui/item_pictures/item_999001.png", true},
                                      {"ui/item_pictures/item_999002.png", false},
                                      {"ui/chair/chair.png", false}}) {
        const engine::Picture picture = engine::Picture::Decode(pictures.GetAll().at(path));
        ASSERT_TRUE(picture.pixels) << path;
        const std::uint8_t* const middle =
            &picture.pixels[(picture.height / 2 * picture.width + picture.width / 2) * 4];
        // The model's own colour must be strong and the other one nearly absent, which fails if
        // the two models or their colours are mixed up.
        EXPECT_GT(middle[isRed ? 0 : 1], 150) << path;
        EXPECT_LT(middle[isRed ? 1 : 0], 20) << path;
        EXPECT_EQ(middle[3], 255) << path;
        EXPECT_EQ(picture.pixels[3], 0) << path; // the image's corner is transparent
    }
}

TEST(ImportedModels, WarnAboutUnusableModels) {
    // Each row holds a path, the changes to the model and a part of the expected warning; an empty
    // text demands that nothing at all is printed. The map rows mend one cause after another, so
    // that the next check is reached. In glTF, primitive mode 0 draws points, hence the complaint
    // about triangles.
    for (const auto& [path, changes, told] :
         {std::tuple{"models/map/isle/land.glb", R"({"/nodes/0/extras": {"solid": 9}})", "has no ground"},
          {"models/map/isle/land.glb", R"({"/nodes/0/extras": {"solid": 8}})", "shows nothing: add a MapRenderSetting"},
          {"models/map/isle/land.glb", R"({"/nodes/0/extras": {"solid": 8}, "/meshes/0/primitives/0/mode": 0})",
           "can't be shown: it has no triangles"},
          {"models/pc/cap/cap.glb", "{}", "can't be worn"},
          {"models/equip/blade/blade.glb", "{}", ""},
          {"models/equip/blade/zigzag.glb", "{}", "shows nothing: the first"},
          {"animations/actor/fox/common/walk.glb", "{}", "is not an animation file"}}) {
        Files imported;
        imported.Add(path, MakeSquare(changes));
        // This row alone gets a second file, an empty material beside the model; the other rows
        // import a single model.
        if (const std::string folder = "models/equip/blade/"; path == folder + "zigzag.glb")
            imported.Add(folder + "steel.material", {});
        // Capturing has to start right before the report and end after it in every pass, since
        // only one capture of this stream can be active.
        testing::internal::CaptureStderr();
        ReportImportErrors(imported);
        const std::string words = testing::internal::GetCapturedStderr();
        // The first character of the expected text is the terminator when it is empty, which
        // selects the check for silence.
        EXPECT_TRUE(*told ? words.find(told) != std::string::npos : words.empty()) << path << ": " << words;
    }
}

TEST(ImportedModels, ReportUnknownNamesInTemplates) {
    const auto tell = [](const char* path, const std::string& text) {
        Files imported;
        // The fox has a single animation, "Walk", so this is the one clip name that a template
        // beside it can refer to.
        imported.Add("models/actor/fox/fox.glb", MakeSquare(R"({"/animations": [{"name": "Walk",
            "channels": [{"sampler": 0, "target": {"node": 0, "path": "translation"}}],
            "samplers": [{"input": 9, "output": 0}]}]})"));
        imported.Add(path, {text.begin(), text.end()});
        testing::internal::CaptureStderr();
        ReportImportErrors(imported);
        return testing::internal::GetCapturedStderr();
    };
    const auto body = [&](const std::string& motion) {
        // The clip name is spliced in between two literals. The remark after the closing brace is
        // part of the text, so templates with comments must be accepted.
        return tell("models/actor/fox/body.template", R"({"template": "fox", "components": [{"type": "ClipPlayer",
            "motions": [{"name": "walk", "clip": ")" + motion +
                                                          "\"}]}]} // by a person");
    };
    EXPECT_EQ(body("Walk"), "");
    EXPECT_NE(body("Wlak").find("body.template refers to an animation that its models don't contain: \"Wlak\""),
              std::string::npos);
    const auto map = [&](const std::string& object) {
        // "land" is found through the child's template and "Sun" through the child's name, so both
        // ways of naming an object must count as known.
        return tell("models/map/isle/isle.scene", R"({"children": [{"template": "land"}, {"name": "Sun"},
            {"components": [{"type": "MapRenderSetting", "meshObject": "land", "lightObject": ")" +
                                                      object + "\"}]}]}");
    };
    EXPECT_EQ(map("Sun"), "");
    EXPECT_NE(map("Sum").find("isle.scene refers to an object that it doesn't contain: \"Sum\""), std::string::npos);
    // A text that isn't complete JSON must end in a message about the scene.
    EXPECT_NE(tell("models/map/isle/isle.scene", "{").find("isle.scene can't be shown"), std::string::npos);
}

} // namespace
} // namespace world

#endif
