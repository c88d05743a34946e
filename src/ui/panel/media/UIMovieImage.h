#pragma once

#include "ui/panel/UIGlobal.h"
#include "ui/widgets/image/LegacyUIMovieRawImage.h"

namespace game {

// Plays a gacha movie full-screen, slightly larger than the screen. Keeps its aspect ratio.
class UIMovieImage final : public LegacyUIMovieRawImage {
public:
    using LegacyUIMovieRawImage::LegacyUIMovieRawImage;

    void LocateObjects() override { FitInto(UIGlobal::uiScreen->getWidthPlus(), UIGlobal::uiScreen->getHeightPlus()); }
    bool IsPreparing() { return GetState() == MoviePlayerState::Preparing; }
    bool isPrepared() { return GetState() == MoviePlayerState::Prepared; }
    bool isPlaybackCompleted() { return GetState() == MoviePlayerState::PlaybackCompleted; }
};

} // namespace game
