/*
 * Runs the logo scene as a state machine that Update drives: Load waits for the resources, Init
 * builds the two images, Update plays the animation, Release waits for the orientation updater and
 * then frees the logos, and Null ends the scene. Start must come first, as it stores the pointers
 * that the later states use. Within the Update state, _step counts through the phases of the
 * animation, and _elapsed times each of them.
 */
#include "title/LogoMain.h"

#include "data/player/SaveData.h"
#include "engine/app/Time.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <algorithm>

namespace game {

LogoMain::LogoMain() = default;
LogoMain::~LogoMain() = default;

void LogoMain::Start(LegacyUICanvasAutorotation& canvasOrientation, SaveData& saveData,
                     const LegacyUICreator& uiCreator) {
    _canvasOrientation = &canvasOrientation;
    _saveData = &saveData;
    _uiCreator = &uiCreator;
    SetState(StateId::Load);
}

// Entering Load is the one transition with a side effect here; the other states do their work in
// Update.
void LogoMain::SetState(StateId state) {
    _state = state;
    if (state == StateId::Load)
        UIResource::logoInit(*_saveData);
}

void LogoMain::Update() {
    switch (_state) {
        case StateId::Null:
            return;
        case StateId::Load:
            if (UIResource::logoCheckLoadingFinished())
                SetState(StateId::Init);
            return;
        case StateId::Init:
            CreateLogos();
            return SetState(StateId::Update);
        case StateId::Update:
            UpdateLogos();
            return _screenOrientationUpdater.Update();
        case StateId::Release:
            // The updater still has to be advanced in this state, or the requests added at the end
            // of the fade out would never finish.
            _screenOrientationUpdater.Update();
            if (!_screenOrientationUpdater.IsFinished())
                return;
            Release();
            return SetState(StateId::Null);
    }
}

void LogoMain::CreateLogos() {
    engine::RectTransform& canvas = UICanvasManager::getCanvas(0).getTransform();
    const auto create = [&](UIResource::NUM resource) {
        auto logo = std::make_unique<LegacyUIRawImage>(LegacyUIRawImage::ImageType::Normal, *_uiCreator);
        logo->SetParent(canvas);
        logo->SetImage(UIResource::getResource(resource));
        // Stays inactive until UpdateLogos has set the alpha to 0, so the logo doesn't show before
        // its fade in.
        logo->SetActive(false);
        return logo;
    };
    _companyLogo = create(UIResource::LOGO_COMPANY);
    _bishamonLogo = create(UIResource::LOGO_BISHAMON);
    // The listener covers later orientation changes; the direct call after it lays the logos out
    // for the current one.
    _resize = _canvasOrientation->didChangeNotification.Add([this](auto&) { Resize(); });
    Resize();
}

void LogoMain::UpdateLogos() {
    const auto next = [this] {
        ++_step;
        _elapsed = 0;
    };
    if (_step == Hidden) {
        SetAlpha(0);
        _companyLogo->SetActive(true);
        _bishamonLogo->SetActive(true);
        return next();
    }
    _elapsed += engine::Time::GetDelta();
    // Progress of a fade, capped at 1: after 0.25 seconds it is 0.25, and a late frame at 1.3
    // seconds still gives 1.
    const float faded = std::min(_elapsed / FadeDuration, 1.f);
    if (_step == FadingIn) {
        // Set before the time check, so that the frame that ends the fade leaves the logos fully
        // opaque.
        SetAlpha(faded);
        if (_elapsed < FadeDuration)
            return;
        AddScreenOrientation();
        next();
    } else if (_step == Shown) {
        if (_elapsed >= LogoKeepDuration)
            next();
    } else {
        SetAlpha(1 - faded);
        if (_elapsed < FadeDuration)
            return;
        AddScreenOrientation();
        _screenOrientationUpdater.AddScreenResolution(_saveData->configData.GetCurrentScreenResolution());
        SetState(StateId::Release);
    }
}

void LogoMain::SetAlpha(float alpha) {
    _companyLogo->SetColor({1, 1, 1, alpha});
    _bishamonLogo->SetColor({1, 1, 1, alpha});
}

void LogoMain::AddScreenOrientation() {
    const ConfigData& config = _saveData->configData;
    _screenOrientationUpdater.AddScreenOrientation(config.GetScreenOrientationType(),
                                                   config.GetCurrentScreenResolution());
}

void LogoMain::Resize() {
    const bool landscape = _canvasOrientation->IsLandscape();
    // Portrait uses about 80% of the landscape values, for example 206 instead of 256. The offsets
    // of both logos are half the company logo's height, with opposite signs.
    _bishamonLogo->SetSize(landscape ? 512 : 412, landscape ? 117 : 95);
    _bishamonLogo->SetPosition(0, landscape ? -128 : -103);
    _companyLogo->SetSize(landscape ? 512 : 412, landscape ? 256 : 206);
    _companyLogo->SetPosition(0, landscape ? 128 : 103);
}

void LogoMain::Release() {
    // Dropped before the logos, since the listener's Resize accesses them.
    _resize.reset();
    _companyLogo->Destroy();
    _bishamonLogo->Destroy();
    UIResource::release();
}

} // namespace game
