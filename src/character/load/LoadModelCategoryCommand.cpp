/*
 * Requests the single model file of a gimmick and, when it arrives, builds a ModelObject from it
 * under the character. Start and Apply share the avatar data captured by the constructor: its
 * category picks the folder, and its model path names both the model file and the motion folder.
 */
#include "character/load/LoadModelCategoryCommand.h"

#include "character/avatar/CharacterAvatarData.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "core/const/GameConstant.h"
#include "core/const/SceneConstants.h"
#include "engine/scene/Template.h"

#include <utility>

namespace game {
namespace {

std::string_view GetFolder(ModelCategory category) {
    return category == ModelCategory::Gimmick  ? GameConstant::AssetGimmickModelPath
           : category == ModelCategory::Effect ? GameConstant::AssetEffectPath
                                               : "";
}

} // namespace

// The cast is unchecked, so the character must already hold a CharacterGimmickAvatarData when this
// command is created.
LoadModelCategoryCommand::LoadModelCategoryCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader)
    : LoadCommand(std::move(chara), characterLoader),
      _avatarData(std::static_pointer_cast<CharacterGimmickAvatarData>(_chara->avatarData)) {}

void LoadModelCategoryCommand::Start() {
    LoadCommand::Start();
    AddFiles({std::string(GetFolder(_avatarData->modelCategory)).append(_avatarData->modelPath), "", "", "", "", ""});
}

void LoadModelCategoryCommand::Apply() {
    const auto mesh = std::dynamic_pointer_cast<const engine::Template>(GetModelResource(0).GetMesh());
    // Returning here, before anything is created, leaves the character as it was.
    if (!mesh)
        return;
    auto& model = engine::SceneObject::Instantiate(*mesh).AddComponent<ModelObject>();
    model.CreateGimmick();
    // Move the model to a layer that the cameras render.
    model.GetObject().ReplaceLayerInChildren(LayerNumber::Default, LayerNumber::Gimmick);
    model.SetBodyPartsResource(BodyPartsType::Top, GetModelResource(0));
    Cache(Mesh);
    PassOnModel(0);
    model.GetTransform().SetParent(&_chara->GetTransform(), false);
    _chara->InitGimmickModel(model);
    // The motions are found by the model's own path: "a/b" gives the gimmick animation path
    // followed by "a/b/".
    _chara->SetMotionPath(std::string(GameConstant::AssetGimmickAnimationPath) + _avatarData->modelPath + "/");
    _chara->SetActive(_chara->isActive); // the character may have been hidden while loading
}

} // namespace game
