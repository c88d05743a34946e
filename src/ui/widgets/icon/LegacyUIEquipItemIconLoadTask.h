#pragma once

#include "ui/widgets/icon/LegacyUIIconLoadTask.h"

namespace game {

class SaveData;
enum class GenderType;
struct ItemData;

// Loads the icons of equipment. Items that look different on men and women have an icon for each: in the item's file,
// or else in a separate file.
class LegacyUIEquipItemIconLoadTask final : public LegacyUIIconLoadTask {
public:
    using LegacyUIIconLoadTask::LegacyUIIconLoadTask;

    void LoadEquipItemIcon(const ItemData& item, GenderType gender);
    void LoadEquipItemIcon(const ItemData& item, const SaveData& saveData); // the icon for the player's gender

private:
    bool Accept(const IResource& resource) override;

    std::string _fallbackLoadingFilename; // the separate file; empty once it is requested
};

} // namespace game
