#pragma once

#include "ui/widgets/icon/LegacyUIIconLoadTask.h"

namespace game {

class SaveData;
enum class GenderType;
struct ItemData;

// Loads the icons of equipment. Items whose appearance depends on the gender have two icons. They are in the item's
// file, or else in separate files.
class LegacyUIEquipItemIconLoadTask final : public LegacyUIIconLoadTask {
public:
    using LegacyUIIconLoadTask::LegacyUIIconLoadTask;

    void LoadEquipItemIcon(const ItemData& item, GenderType gender);
    void LoadEquipItemIcon(const ItemData& item, const SaveData& saveData); // loads the icon for the player's gender

private:
    bool Accept(const IResource& resource) override;

    std::string _fallbackLoadingFilename; // file to request if the item's file lacks the icon; empty once requested
};

} // namespace game
