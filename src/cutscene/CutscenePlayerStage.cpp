/*
 * Carries out the script's commands for images, sounds, effects, post-processing and the camera.
 * Loading is separate from use: the Load methods hand requests to _resources, callbacks finish the
 * setup of images, effects and camera motions, and later commands find an image or character by
 * its ID. Commands that use an ID do nothing if it is unknown or its object is gone. Effects have
 * no list of their own but are attached to characters without an avatar, so the commands for
 * characters can place them too. Voices depend on _voicePack, which LoadVoicePack has to fill
 * before PlayVoice can take clips from the pack.
 */
#include "camera/CameraCutscene.h"
#include "camera/CameraManager.h"
#include "camera/CameraMotion.h"
#include "camera/posteffect/PostEffectLayerUtil.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "core/command/DurationCommand.h"
#include "core/const/GameConstant.h"
#include "core/sound/MusicPlayer.h"
#include "core/sound/SoundManager.h"
#include "cutscene/CutscenePlayer.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/SaveData.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "field/FieldContext.h"
#include "field/MapManager.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/widgets/LegacyUICreator.h"

#include <algorithm>
#include <utility>

// Images, sounds, effects and camera.

namespace game {
namespace {

enum class ShotOrientation { Portrait = 1, Landscape = 2 };

// The value 1 selects the portrait camera and every other value the landscape one. Only the
// selected camera changes, so a shot that should work in both orientations needs two commands.
CameraScript& GetCamera(std::int32_t screenOrientation) {
    CameraCutscene& camera = CameraManager::GetCameraCutscene();
    return ShotOrientation{screenOrientation} == ShotOrientation::Portrait ? camera.cameraPortrait
                                                                           : camera.cameraLandscape;
}

} // namespace

// Fades an image. It is disabled when fully transparent.
class CutscenePlayer::GraphicColorToCommand final : public DurationCommand {
public:
    GraphicColorToCommand(float duration, engine::Color endColor, engine::RawImage& graphic)
        : DurationCommand(duration), _endColor(endColor), _graphic(graphic) {}

    // The start color is read here and not in the constructor, so a fade continues from whatever
    // color the image has when the command begins. The image also has to be activated, because
    // CreateImage leaves it inactive.
    void Start() override {
        DurationCommand::Start();
        _startColor = _graphic->GetColor();
        _graphic->GetObject().SetActive(true);
    }
    void Stop() override {
        DurationCommand::Stop();
        // An image that ends with some opacity stays on the screen. The second test covers an
        // image destroyed during the fade.
        if (_endColor.a > 0 || !_graphic)
            return;
        _graphic->SetColor(engine::Color::Clear());
        _graphic->GetObject().SetActive(false);
    }
    void OnUpdate(float t) override {
        // Blends from the start color to the end color: from alpha 0 to alpha 1, t = 0.5 gives
        // 0.5.
        if (_graphic)
            _graphic->SetColor(engine::Lerp(_startColor, _endColor, t));
    }

private:
    engine::Color _startColor, _endColor;
    engine::Ref<engine::RawImage> _graphic;
};

// Fades

void CutscenePlayer::FadeIn(float duration) { GetContext().fade->FadeIn(duration); }
void CutscenePlayer::FadeOut(float duration, engine::Color32 to) { GetContext().fade->ColorTo(duration, to); }
// Unlike the fade of the field context, the fade for 3D can be absent, and the command is then
// ignored.
void CutscenePlayer::FadeInFor3D(float duration) {
    if (_fadeFor3D)
        _fadeFor3D->FadeIn(duration);
}
void CutscenePlayer::FadeOutFor3D(float duration, engine::Color32 to) {
    if (_fadeFor3D)
        _fadeFor3D->ColorTo(duration, to);
}

// Images

engine::RawImage* CutscenePlayer::FindImage(std::int32_t imageId) const {
    // Entries whose image was destroyed are passed over. After a failed load the ID therefore
    // counts as unknown, and LoadImage creates a new image for it.
    const auto found = std::ranges::find_if(
        _images, [=](const ImageObject& image) { return image.imageId == imageId && image.graphic; });
    return found == _images.end() ? nullptr : found->graphic.Get();
}

engine::RawImage& CutscenePlayer::CreateImage(std::int32_t imageId) {
    engine::RawImage& graphic = GetContext().uiCreator->CreateRawImage();
    graphic.GetRectTransform().SetParent(&UICanvasManager::getCanvas(UICanvasList::UICANVAS_3D_FADE).getTransform(),
                                         false);
    // A new image is transparent and inactive, so it does not show before ImageColorTo fades it
    // in, even if its texture arrives earlier.
    graphic.SetColor(engine::Color::Clear());
    graphic.GetObject().SetActive(false);
    _images.push_back({imageId, graphic});
    return graphic;
}

// If the image ID already exists, its texture is replaced.
void CutscenePlayer::LoadImage(std::int32_t imageId, const std::string& filename) {
    engine::RawImage* const known = FindImage(imageId);
    engine::RawImage& graphic = known ? *known : CreateImage(imageId);
    // The callback holds an engine::Ref and not a plain reference, because the image may be
    // destroyed before the asset arrives.
    _resources.Request(std::string(GameConstant::AssetUIPath) + filename,
                       [image = engine::Ref(graphic)](const std::shared_ptr<engine::Asset>& asset, Result) {
                           const auto texture = std::dynamic_pointer_cast<const engine::Texture>(asset);
                           if (!image)
                               return;
                           // This also removes an image that was already in use when its
                           // replacement texture fails to load. Later ImageColorTo commands for
                           // the ID are then ignored.
                           if (!texture) // keep the image invisible
                               return image->GetObject().Destroy();
                           image->SetTexture(texture);
                           // The image takes the size of its texture: 512 by 256 pixels give a
                           // size of 512 by 256. A replaced texture can thus change the size of a
                           // known image.
                           image->GetRectTransform().SetSizeDelta(
                               {static_cast<float>(texture->GetWidth()), static_cast<float>(texture->GetHeight())});
                       });
}

void CutscenePlayer::LoadLocalizeImage(std::int32_t imageId, const std::string& filename) {
    LoadImage(imageId, GetContext().saveData->GetLanguagePath(filename));
}

void CutscenePlayer::ImageColorTo(std::int32_t imageId, float duration, engine::Color32 color) {
    // The fade runs as a command in _commandContainer, so this method returns before the color has
    // changed.
    if (engine::RawImage* image = FindImage(imageId))
        _commandContainer.Add(std::make_shared<GraphicColorToCommand>(duration, color, *image));
}

// Sounds

void CutscenePlayer::LoadBGM(std::int32_t bgmId) {
    // A BGM ID without a cue loads nothing.
    if (const SoundCueInfo* cue = SoundManager::bgmCueSheet.GetCueInfo(bgmId))
        _resources.LoadSound(SoundManager::bgmCueSheet.path + cue->cueName);
}
void CutscenePlayer::LoadFieldBGM() { LoadBGM(GetFieldBGM()); }
void CutscenePlayer::PlayBGM(std::int32_t bgmId) { MusicPlayer::Play(bgmId); }
void CutscenePlayer::PlayFieldBGM() { PlayBGM(GetFieldBGM()); }
void CutscenePlayer::StopBGM() { MusicPlayer::Stop(); }

// Both LoadFieldBGM and PlayFieldBGM get their ID here, so they agree as long as _prevMapId stays
// the same. The result is 0 if there is no data for that map.
std::int32_t CutscenePlayer::GetFieldBGM() const {
    const MapData* map = GetContext().masterDatas->masterMapData->GetById(_prevMapId);
    return map ? map->fieldBGMId : 0;
}

void CutscenePlayer::LoadSE(std::int32_t seId) {
    if (const SoundCueInfo* cue = SoundManager::seCueSheet.GetCueInfo(seId))
        _resources.LoadSound(SoundManager::seCueSheet.path + cue->cueName);
}
// The track is kept apart from _voiceIds, so StopVoices does not silence sound effects.
void CutscenePlayer::PlaySE(std::int32_t seId) { _seIds.push_back(SoundManager::PlaySE(seId)); }

// Voices. Lip movement works without them.

std::string CutscenePlayer::GetVoicePath(const std::string& filename) const {
    // An empty path means that no voice should be played, either because of the setting or because
    // the pack's language is Max. The callers test for it before they load or play anything.
    if (!GetContext().saveData->configData.IsVoiceDownload() || _voicePack.language == Language::Max)
        return {};
    return SaveData::GetLanguagePath(GameConstant::AssetVoicePath, filename, _voicePack.language);
}

void CutscenePlayer::LoadVoice(const std::string& filename) {
    if (const std::string path = GetVoicePath(filename); !path.empty())
        _resources.LoadSound(path);
}

void CutscenePlayer::LoadVoicePack(const std::string& filename) {
    _voicePack.name = filename;
    // The lip movement data is requested in Japanese whatever the voice language is, and also when
    // no voice is loaded.
    _voicePack.lipsync =
        _resources.Request(SaveData::GetLanguagePath(GameConstant::AssetLipsyncPath, filename, Language::Japanese));
    const std::string path = GetVoicePath(filename);
    // With a null voice, PlayVoice finds no clip in the pack and treats each name as a file of its
    // own.
    _voicePack.voice = path.empty() ? nullptr : _resources.LoadSound(path);
}

void CutscenePlayer::PlayVoice(const std::string& filename) {
    // A clip in the pack is played from the pack's path, any other from its own file. If pack "a"
    // contains clip "b", the path is built from "a" and the clip name stays "b"; otherwise both
    // come from "b".
    const bool isInPack = _voicePack.voice && _voicePack.voice->GetResourceByName(filename);
    const std::string path = GetVoicePath(isInPack ? _voicePack.name : filename);
    if (path.empty())
        return;
    _voiceIds.push_back(SoundManager::PlayVoice(path, filename));
    if (!isInPack)
        _resources.LoadSound(path); // keeps the file loaded until the cutscene ends
}

bool CutscenePlayer::IsPlayVoice() const {
    // Covers the voices of the characters as well as those started by PlayVoice. UpdateMessage
    // relies on this to hold back auto mode until everyone has finished speaking.
    return std::ranges::any_of(_charas, [](const auto& chara) { return chara->IsPlayVoice(); }) ||
           std::ranges::any_of(_voiceIds, &SoundManager::IsActiveTrack);
}

void CutscenePlayer::StopVoices() {
    for (const std::unique_ptr<CutsceneChara>& chara : _charas)
        chara->StopVoice();
    // The list is emptied along with the stop, so finished tracks are neither queried nor stopped
    // again later.
    for (const std::int32_t soundId : std::exchange(_voiceIds, {}))
        SoundManager::StopTrack(soundId, 0);
}

// Post-processing

void CutscenePlayer::SetDoFEnabled(bool enabled) {
    PostEffectLayerUtil::SetDoFEnabled(GetContext().mapManager->postEffectLayer, enabled,
                                       GetContext().saveData->configData);
}
void CutscenePlayer::SetDoFFocalLength(float length) {
    GetContext().mapManager->postEffectLayer.SetDoFFocalLength(length);
}
void CutscenePlayer::SetCameraMotionBlurEnabled(bool enabled) {
    GetContext().mapManager->postEffectLayer.SetCameraMotionBlurEnabled(enabled);
}

// Effects

void CutscenePlayer::LoadEffect(std::int32_t charaId, const std::string& filename) {
    // The carrier is registered at once, before the effect has loaded, so the script can already
    // position it under this ID.
    const CutsceneChara* chara = AddChara(charaId, nullptr, "");
    const CharacterPtr& character = chara->GetTarget();
    // The carrier has no avatar and therefore no model to show.
    character->useModelObject = false;
    // Reverses what AddChara has just switched on.
    character->SetGroundCollisionEnabled(false);
    _resources.Request(
        std::string(GameConstant::AssetEffectPath) + filename,
        [this, charaId](const std::shared_ptr<engine::Asset>& asset, Result) {
            // The carrier is looked up again by its ID because it may no longer be alive when the
            // asset arrives.
            CutsceneChara* const carrier = GetChara(charaId);
            if (!carrier)
                return;
            // The carrier holds one effect, so the previous one is destroyed before SetEffect
            // replaces it.
            EffectManager::DestroyEffect(carrier->GetEffect());
            carrier->SetEffect(EffectManager::CreateEffect(dynamic_cast<const engine::Template*>(asset.get())));
        });
}

void CutscenePlayer::LoadLocalizeEffect(std::int32_t charaId, const std::string& filename) {
    LoadEffect(charaId, GetContext().saveData->GetLanguagePath(filename));
}

void CutscenePlayer::ShowEffect(std::int32_t charaId, bool show) {
    const CutsceneChara* chara = GetChara(charaId);
    // There is no effect until the request of LoadEffect has finished, and a ShowEffect before
    // that is ignored, not made up for later.
    IEffect* effect = chara ? chara->GetEffect() : nullptr;
    if (!effect)
        return;
    effect->GetObject().SetActive(show);
    if (show)
        effect->Play();
    else
        effect->Stop();
}

// Camera

void CutscenePlayer::CameraSetPositionWithScreenOrientation(std::int32_t, engine::Vector3 position,
                                                            std::int32_t screenOrientation) {
    GetCamera(screenOrientation).SetPosition(position);
}
void CutscenePlayer::CameraMoveToWithScreenOrientation(std::int32_t, float duration, engine::Vector3 position,
                                                       std::int32_t screenOrientation) {
    GetCamera(screenOrientation).MoveTo(duration, position);
}
void CutscenePlayer::CameraSetLookAtPositionWithScreenOrientation(std::int32_t, engine::Vector3 lookAt,
                                                                  std::int32_t screenOrientation) {
    GetCamera(screenOrientation).SetLookAtPosition(lookAt);
}
void CutscenePlayer::CameraLookAtMoveToWithScreenOrientation(std::int32_t, float duration, engine::Vector3 lookAt,
                                                             std::int32_t screenOrientation) {
    GetCamera(screenOrientation).LookAtMoveTo(duration, lookAt);
}
void CutscenePlayer::CameraSetPanWithScreenOrientation(std::int32_t, float x, float y, float distance,
                                                       std::int32_t screenOrientation) {
    GetCamera(screenOrientation).SetPan({x, y}, distance);
}
void CutscenePlayer::CameraPanByWithScreenOrientation(std::int32_t, float duration, float x, float y, float distance,
                                                      std::int32_t screenOrientation) {
    GetCamera(screenOrientation).PanBy(duration, {x, y}, distance);
}

void CutscenePlayer::CameraSetOneShotByCharaWithScreenOrientation(std::int32_t, std::int32_t targetId, float distance,
                                                                  float offsetY, std::int32_t screenOrientation) {
    const CutsceneChara* chara = GetChara(targetId);
    if (!chara)
        return;
    const Character& character = *chara->GetTarget();
    // Aims at the point between the eyebrows if the character has a model, otherwise at the
    // character's position.
    engine::Vector3 lookAt =
        character.modelObject ? character.modelObject->GetGlabellaPosition() : character.GetPosition();
    // The camera position below is derived from this point, so the offset raises camera and target
    // together and does not tilt the view.
    lookAt.y += offsetY;
    CameraScript& camera = GetCamera(screenOrientation);
    // The distance runs along the character's own z axis. For an unrotated character with lookAt
    // {0, 1.5, 0}, offsetY 0.1 and distance 2, the camera stands at {0, 1.6, 2} and looks at {0,
    // 1.6, 0}. This is computed once, so the camera does not follow if the character moves
    // afterwards.
    camera.SetPosition(lookAt + character.GetRotation() * engine::Vector3{0, 0, distance});
    camera.SetLookAtPosition(lookAt);
}

void CutscenePlayer::CameraLoadMotion(const std::string& filename) {
    _resources.Request(
        std::string(GameConstant::AssetCameraAnimationPath) + filename,
        [](const std::shared_ptr<engine::Asset>& asset, Result) { CameraManager::GetCameraMotion().Load(asset); });
}
void CutscenePlayer::CameraPlayMotion(const std::string& motionName) {
    // Uses the same camera motion object that the callback of CameraLoadMotion fills, so the
    // motion has to be loaded first.
    CameraManager::GetCameraMotion().PlayAnim(motionName);
}

} // namespace game
