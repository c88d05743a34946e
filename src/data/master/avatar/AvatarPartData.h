#pragma once

#include "data/master/MasterTable.h"

#include <string>
#include <string_view>

namespace game {

// The files of a model that an avatar wears. A name that is empty stands for none.
struct AvatarModelData : IdData {
    struct FullPath {
        std::string model, texture;
    };
    FullPath GetFullPath() const { return {GetPath(modelName), GetPath(textureName)}; }
    std::string GetUtilityTexturePath() const { return GetPath(utilityTextureName); }
    std::string GetEmissiveTexturePath() const { return GetPath(emissiveTextureName); }
    bool HasUtilityTexture() const { return !utilityTextureName.empty(); }
    bool HasEmissiveTexture() const { return !emissiveTextureName.empty(); }

    std::string modelName, textureName, utilityTextureName, emissiveTextureName;

protected:
    explicit AvatarModelData(std::string_view folder) : _folder(folder) {}
    std::string GetPath(std::string_view name) const { return std::string(_folder).append(name); }

    // Older versions lack one texture or both.
    void SerializeNames(TableFile& file, bool hasUtilityTexture, bool hasEmissiveTexture);

private:
    std::string_view _folder;
};

// A model that can have bones of its own, and colours to choose.
struct AvatarPartData : AvatarModelData {
    std::string GetPhysicsBonePath() const { return GetPath(physicsBoneName) + ".bin"; }
    bool IsPhysicsBoneEnabled() const { return !physicsBoneName.empty(); }
    bool IsDyeing() const { return colorBit & 0b1110; }

    std::string physicsBoneName;
    std::int32_t colorBit = 0; // bits 1 to 3 are the sub colours that can be dyed

protected:
    using AvatarModelData::AvatarModelData;
    void SerializePart(TableFile& file, bool hasUtilityTexture, bool hasEmissiveTexture);
    // Older versions of the tables have exactly one id, and no list.
    static void SerializeSubColorIds(TableFile& file, std::vector<std::int32_t>& subColorIds, bool isList);
};

} // namespace game
