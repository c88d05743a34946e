#pragma once

#include "data/master/MasterTable.h"

#include <string>
#include <string_view>

namespace game {

// File names of an avatar part's model. An empty name means that there is no such file.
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

    // The flags tell whether the file contains these textures, which older versions lack.
    void SerializeNames(TableFile& file, bool hasUtilityTexture, bool hasEmissiveTexture);

private:
    std::string_view _folder;
};

// A model that can have its own bones and selectable colours.
struct AvatarPartData : AvatarModelData {
    std::string GetPhysicsBonePath() const { return GetPath(physicsBoneName) + ".bin"; }
    bool IsPhysicsBoneEnabled() const { return !physicsBoneName.empty(); }
    bool IsDyeing() const { return colorBit & 0b1110; }

    std::string physicsBoneName;
    std::int32_t colorBit = 0; // bits 1 to 3: sub colours that can be dyed

protected:
    using AvatarModelData::AvatarModelData;
    void SerializePart(TableFile& file, bool hasUtilityTexture, bool hasEmissiveTexture);
    // Reads or writes the sub colours. Older versions of the tables store a single ID instead of a list.
    static void SerializeSubColorIds(TableFile& file, std::vector<std::int32_t>& subColorIds, bool isList);
};

} // namespace game
