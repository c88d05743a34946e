#pragma once

#include "character/load/CharacterCommand.h"
#include "data/master/avatar/MasterAvatarEffectData.h"
#include "data/player/HumanAvatarData.h"

#include <cstddef>
#include <memory>
#include <string>
#include <vector>

namespace game {

class IResource;
class ModelObject;
struct AvatarAccessoryData;
struct AvatarAttachmentData;
struct AvatarFaceData;
struct AvatarModelData;
struct AvatarPartData;
struct ModelResource;

// Loads or changes the model of a character: loads all necessary files, applies them in one step, and stops. If the
// character is destroyed before that, nothing changes. CharacterLoader creates and updates the commands.
//
// A command lists its files in Start. It owns them until Apply passes them on. Stop releases the remaining ones.
class LoadCommand : public CharacterCommand {
public:
    static constexpr std::int32_t HeadAccessory = -1; // special index of the head accessory

    LoadCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader);

    void Stop() override;
    void Update() override;

protected:
    virtual bool LoadsAllAtOnce() const { return true; } // false: requests each file after the previous one has arrived
    virtual bool IsReadyToLoad() { return true; }
    virtual bool IsReadyToApply() { return true; }
    virtual void Apply() = 0;

    // Offsets from the index of a model's first file.
    enum ResIndex { Mesh, Tex, UtilTex, EmissiveTex, PhysicsBone, Motion, Max };

    // These return the index of the first file. An empty name means no file.
    std::size_t AddFiles(std::vector<std::string> filenames);
    std::size_t AddModel(const AvatarModelData& row, std::string physicsBonePath = {}, std::string motionPath = {});
    std::size_t AddModel(const AvatarPartData& row, std::string motionPath = {});
    std::size_t AddModel(const AvatarAttachmentData& row);
    template <class BoneType>
    std::size_t AddEffects(const AvatarEffectData<BoneType>* effects); // may be null

    // An attachment, and the index of its first file. The files of its effects follow.
    struct Accessory {
        const AvatarAccessoryData* data = nullptr; // may be null
        const AvatarAttachmentEffectData* effects = nullptr;
        std::size_t first = 0;
    };
    Accessory AddAccessory(std::int32_t id);
    ModelObject* CreateAccessory(const Accessory& accessory, std::int32_t index, const AvatarAccessoryInfo& info);

    // Adds the files of a face: the model, and the facial expressions if it has any. Returns the index of the first
    // file, which ApplyFace takes as `first`. ApplyFace disables facial animation if `row` is null.
    std::size_t AddFace(const AvatarFaceData& row);
    void ApplyFace(const AvatarFaceData* row, std::size_t first, ModelObject& model);

    const std::shared_ptr<IResource>& GetFile(std::size_t place) const { return _resources[place]; }
    ModelResource GetModelResource(std::size_t first) const;
    void PassOnModel(std::size_t first); // the model now owns its files, except for physics bones
    // Adds the motions and effects of an attachment, and transfers the ownership of its files to `attachment`.
    void FinishAttachment(ModelObject& attachment, std::size_t first, const AvatarAttachmentEffectData* effects,
                          bool isMoving);
    void Cache(std::size_t place); // keeps the file loaded for other characters
    void CacheAll();

    // Creates the effects of a part of the character's model, or of an attachment. Their files start at index `first`,
    // and are owned by the model afterwards. `effects` may be null.
    template <class BoneType>
    void ApplyEffects(const AvatarEffectData<BoneType>* effects, std::size_t first, ModelObject& model,
                      BodyPartsType partsType);

private:
    void Request(std::size_t place);
    bool LoadFiles(); // call once a frame until it returns true

    std::vector<std::string> _filenames;
    std::vector<std::shared_ptr<IResource>> _resources; // by file index; null until requested
    std::size_t _resourceCount = 0;                     // number of leading files that are ready
};

// A slot of a model. It holds one part or attachment.
struct ModelSlot {
    bool operator==(const ModelSlot&) const = default;

    enum Kind { Part, Weapon, Accessory } kind;
    std::int32_t index; // for a part, its BodyPartsType; otherwise the index of the weapon or accessory
};

// A command that changes the content of a ModelSlot. It waits for the character's model, and ends when the model is
// destroyed. Its tag is HasModel while there is a model.
class LoadPartCommand : public LoadCommand {
public:
    static constexpr std::int32_t HasModel = 1;

    bool IsLoading() const override { return IsRun() && GetTag() == HasModel; }

    ModelSlot GetSlot() const { return _slot; }

protected:
    LoadPartCommand(std::shared_ptr<Character> chara, ModelSlot slot, CharacterLoader& characterLoader);
    bool IsReadyToLoad() override;

    const ModelSlot _slot;
};

} // namespace game
