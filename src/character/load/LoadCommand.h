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

// Builds the model of a character, or changes something about it: loads all files that this takes, applies them in one
// go, and stops. When the character goes before that, nothing changes. CharacterLoader creates it and keeps it running.
//
// A command names its files in Start. They are its own until Apply passes them on; Stop gives the rest back.
class LoadCommand : public CharacterCommand {
public:
    static constexpr std::int32_t HeadAccessory = -1; // index of the head accessory, which isn't among the others

    LoadCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader);

    void Stop() override;
    void Update() override;

protected:
    virtual bool LoadsAllAtOnce() const { return true; } // false: each file is requested when the last one is there
    virtual bool IsReadyToLoad() { return true; }
    virtual bool IsReadyToApply() { return true; }
    virtual void Apply() = 0;

    // Places of a model's files behind the first one.
    enum ResIndex { Mesh, Tex, UtilTex, EmissiveTex, PhysicsBone, Motion, Max };

    // They answer the place of the first file. An empty name stands for none.
    std::size_t AddFiles(std::vector<std::string> filenames);
    std::size_t AddModel(const AvatarModelData& row, std::string physicsBonePath = {}, std::string motionPath = {});
    std::size_t AddModel(const AvatarPartData& row, std::string motionPath = {});
    std::size_t AddModel(const AvatarAttachmentData& row);
    template <class BoneType>
    std::size_t AddEffects(const AvatarEffectData<BoneType>* effects); // null: there are none

    // Something that hangs on the model, and the places of its files; those of its effects follow them.
    struct Accessory {
        const AvatarAccessoryData* data = nullptr; // null: there is none
        const AvatarAttachmentEffectData* effects = nullptr;
        std::size_t first = 0;
    };
    Accessory AddAccessory(std::int32_t id);
    ModelObject* CreateAccessory(const Accessory& accessory, std::int32_t index, const AvatarAccessoryInfo& info);

    // A face moves; without one it can't.
    std::size_t AddFace(const AvatarFaceData& row);
    void ApplyFace(const AvatarFaceData* row, std::size_t first, ModelObject& model);

    const std::shared_ptr<IResource>& GetFile(std::size_t place) const { return _resources[place]; }
    ModelResource GetModelResource(std::size_t first) const;
    void PassOnModel(std::size_t first); // it has its files now, but for those of the physics bones
    // The same for something that hangs on the model, which gets its motions and effects.
    void FinishAttachment(ModelObject& attachment, std::size_t first, const AvatarAttachmentEffectData* effects,
                          bool isMoving);
    void Cache(std::size_t place); // the next who needs the file will find it loaded
    void CacheAll();

    // On a part of the character's model, or on a thing that hangs on it.
    template <class BoneType>
    void ApplyEffects(const AvatarEffectData<BoneType>* effects, std::size_t first, ModelObject& model,
                      BodyPartsType partsType);

private:
    void Request(std::size_t place);
    bool AreFilesReady();

    std::vector<std::string> _filenames;
    std::vector<std::shared_ptr<IResource>> _resources; // by file; null until it is requested
    std::size_t _resourceCount = 0;                     // of those that are there, from the first on
};

// A place of a model that holds one thing at a time.
struct ModelSlot {
    bool operator==(const ModelSlot&) const = default;

    enum Kind { Part, Weapon, Accessory } kind;
    std::int32_t index; // a part's is its BodyPartsType
};

// A command that changes what is in a ModelSlot. It waits for the character's model, and ends when that goes. Its tag
// is HasModel while there is a model.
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
