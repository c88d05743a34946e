/*
 * Describes a face model that can have a facial file and can switch off blinking.
 */
#pragma once

#include "core/const/GameConstant.h"
#include "data/master/avatar/AvatarPartData.h"

namespace game {

enum class AvatarFaceFlag {
    None = 0,
    EyeBlinkDisabled = 1,
};

struct AvatarFaceData : AvatarModelData {
    AvatarFaceData() : AvatarModelData(GameConstant::AssetPlayerModelPath) {}
    void Serialize(TableFile& file, std::int32_t version);

    // An empty facialName still gets the extension, so the result is never empty. IsFacialEnabled
    // tells whether there is a file to load.
    std::string GetFacialPath() const { return GetPath(facialName) + ".bin"; }
    bool IsFacialEnabled() const { return !facialName.empty(); }
    // The bit means "disabled": flags 0 lets the eyes blink, flags 1 stops them.
    bool IsEyeBlinkEnabled() const { return !(flags & static_cast<int>(AvatarFaceFlag::EyeBlinkDisabled)); }

    std::string facialName;
    std::int32_t flags = 0; // AvatarFaceFlag
};

class MasterAvatarFaceData : public MasterTable<AvatarFaceData> {
public:
    MasterAvatarFaceData();
};

} // namespace game
