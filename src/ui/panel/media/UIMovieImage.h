#pragma once

#include "ui/panel/UIGlobal.h"
#include "ui/widgets/image/LegacyUIMovieRawImage.h"

namespace game {

// A movie of the prize draws. It reaches a little over the edges of the screen, and is never stretched.
class UIMovieImage final : public LegacyUIMovieRawImage {
public:
    using LegacyUIMovieRawImage::LegacyUIMovieRawImage;

    void LocateObjects() override { FitInto(UIGlobal::uiScreen->getWidthPlus(), UIGlobal::uiScreen->getHeightPlus()); }
    bool IsPreparing() { return GetState() == MoviePlayerState::Preparing; }
    bool isPrepared() { return GetState() == MoviePlayerState::Prepared; }
    bool isPlaybackCompleted() { return GetState() == MoviePlayerState::PlaybackCompleted; }
};

} // namespace game
