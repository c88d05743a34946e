// Renders the icons of items: from the item's 3D model in the game world, or else from a sculpture, a small object that
// is made only for the icon.

#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/skill/MasterCardData.h"
#include "world/tables/Ids.h"
#include "world/things/ImportedModels.h"
#include "world/things/ItemSculptures.h"
#include "world/things/ModelPainter.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"

#include <stdexcept>
#include <string>
#include <utility>

namespace world {
namespace {

using game::CommandEffectType;

constexpr int pictureSize = 112;
const Quaternion fromAbove = Quaternion::Euler({25, 0, 0}) * Quaternion::Euler({0, 30, 0}); // from above and the side

// An imported model takes precedence; otherwise the painter draws the generated one.
std::vector<std::uint8_t> DrawEquipment(const ModelPainter& painter, const ImportedModels& imported,
                                        const game::ItemData& item) {
    // Weapons are tilted by 45 degrees to fill the square along its diagonal; everything else is
    // seen from above and the side.
    if (const std::string folder = painter.GetModelFolder(item); imported.Has(folder))
        return imported.Draw(folder, item.IsWeapon() ? Quaternion::Euler({0, 0, 45}) : fromAbove, pictureSize).ToPng();
    Picture picture(pictureSize, pictureSize);
    constexpr float margin = 0.1f; // lists show badges and buttons in the corners
    painter.DrawEquipment(item).PaintInto(picture, {margin, margin, 1 - 2 * margin, 1 - 2 * margin});
    // A fiftieth of the size, as for imported models, so that both kinds get the same outline.
    picture.AddEdge(pictureSize / 50.f);
    return picture.ToPng();
}

// Repeats the last part of the name as the file name: a/b becomes ui/a/b/b.png. Without a slash,
// rfind returns npos, adding 1 wraps to 0 and the whole name is used, so oak_stove becomes
// ui/oak_stove/oak_stove.png.
std::string GetPicturePath(const std::string& name) {
    return "ui/" + name + "/" + name.substr(name.rfind('/') + 1) + ".png";
}

// Furniture needs a second icon under the name of its model, which the housing menus use.
void DrawImportedFurniture(Files& files, const ImportedModels& imported, const game::MasterDatas& tables) {
    for (const game::HousingObjectData& piece : tables.masterHousingObjectData->records) {
        const bool isBlock = piece.category == game::HousingObjectCategory::Block;
        const std::string folder = (isBlock ? "models/housing/block/" : "models/housing/furniture/") + piece.modelName;
        if (!piece.modelName.empty() && imported.Has(folder))
            files.Add(GetPicturePath(piece.modelName), imported.Draw(folder, fromAbove, pictureSize).ToPng());
    }
}

// Returns the name of an icon that Blocks.cpp or Fish.cpp renders: that of furniture or fish. Empty for all other
// items.
std::string FindPicture(const game::ItemData& item, const game::MasterDatas& tables) {
    // Only the first effect decides what an item is, so each item needs at least one.
    const game::ItemEffectInfo& effect = item.itemEffects[0];
    if (effect.type == CommandEffectType::HousingObject)
        return tables.masterHousingObjectData->GetById(effect.value1)->modelName;
    if (effect.type == CommandEffectType::Fish)
        return "equip_itemicon/equip_itemicon_" + std::to_string(item.id);
    // These furnishings of the hall are not housing objects themselves, so they borrow the icon of
    // a similar piece of furniture.
    for (const auto& [furnishing, piece] : {std::pair{HallHearth, "oak_stove"},
                                            {HallTables, "oak_table"},
                                            {HallLibrary, "oak_bookcase"},
                                            {HallSofas, "oak_sofa"},
                                            {HallPlants, "oak_plant"}})
        if (item.id == furnishing)
            return piece;
    return {};
}

// Dyes and songs are told apart by the value of their effect, all other items by their id. The
// result is empty for an item without a sculpture, and MakePicture then goes on to equipment.
Sculpture MakeSculpture(const game::ItemData& item, const game::MasterDatas& tables) {
    const game::ItemEffectInfo& effect = item.itemEffects[0];
    if (effect.type == CommandEffectType::DyeingId) {
        const engine::Color32 dye = tables.masterColorPaletteData->GetById(effect.value1)->color;
        // The alpha of the palette is ignored, so a dye is always opaque here.
        return MakeDye(engine::Color32(dye.r, dye.g, dye.b, 255));
    }
    return effect.type == CommandEffectType::JukeboxId ? MakeSongSheet(effect.value1) : MakeItemSculpture(item.id);
}

// Tries an existing picture first, then a sculpture, then the model of the equipment, so a
// sculpture wins over a model. An item that FindPicture gives a name to never reaches the later
// steps: if its picture is missing, this throws with the name in the message.
std::vector<std::uint8_t> MakePicture(const Files& files, const Files& made, const ImportedModels& imported,
                                      const game::MasterDatas& tables, const ModelPainter& painter,
                                      const game::ItemData& item) {
    std::string reason;
    if (const std::string name = FindPicture(item, tables); !name.empty()) {
        const std::string path = GetPicturePath(name);
        // The output is searched before the generated files, so an icon of imported furniture
        // replaces the generated one of the same name.
        for (const Files* const pictures : {&files, &made})
            if (const auto found = pictures->GetAll().find(path); found != pictures->GetAll().end())
                return found->second;
        reason = ": there is no model " + name;
    } else if (const Sculpture sculpture = MakeSculpture(item, tables); !sculpture.empty()) {
        return DrawSculpture(sculpture, pictureSize).ToPng();
    } else if (item.IsWeapon() || item.IsArmor()) {
        return DrawEquipment(painter, imported, item);
    }
    // Stops the whole run, so that an item cannot get into the game without an icon.
    throw std::runtime_error("Item " + std::to_string(item.id) + " has no picture (" + item.name + ")" + reason);
}

} // namespace

// Adds one picture for each item to files. The generated models and pictures are only read from
// made.
void AddItemPictures(Files& files, const Files& made, const ImportedModels& imported, const game::MasterDatas& tables) {
    const ModelPainter painter(made, tables);
    // This must come before the loop, because MakePicture looks up the icons of furniture in
    // files.
    DrawImportedFurniture(files, imported, tables);
    for (const game::ItemData& item : tables.masterItemData->records) {
        std::vector<std::uint8_t> picture = MakePicture(files, made, imported, tables, painter, item);
        // Equipment gets the same image under a second path. It is passed as a copy here, since
        // the bytes are moved away only in the last step.
        if (item.IsWeapon() || item.IsArmor()) {
            const std::string name = "equip_itemicon_" + std::to_string(item.id);
            files.Add("ui/equip_itemicon/" + name + "/" + name + ".png", picture);
        }
        files.Add("ui/item_pictures/item_" + std::to_string(item.id) + ".png", std::move(picture));
    }
    // Nothing is drawn for skills. Their pictures must already be in made, and the first one
    // missing ends the run with an exception.
    for (const game::SkillData& skill : tables.masterCardData->records)
        if (const std::string name = "102skill_" + std::to_string(skill.id);
            !made.GetAll().contains("ui/" + name + "/" + name + ".png"))
            throw std::runtime_error("Skill " + std::to_string(skill.id) + " has no picture (" + skill.name + ")");
}

} // namespace world
