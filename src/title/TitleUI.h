#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"
#include "ui/panel/popup/SharedPopups.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace game {

class CustomText;
class LegacyUIConnectingIcon;
class LegacyUICreator;
class LegacyUIMovieRawImage;
class LegacyUIRawImage;
class LegacyUIRawImageButton;
class UICanvas;
class UIFade;
class UILoadingScreen;
class UIWebView;
class UIWrapButton;
class UIWrapEffect;
class UIWrapImage;

// All that is seen at the title, and the popups that its flows share: there is one message and one question at a time.
class TitleUI : public SharedPopups {
public:
    TitleUI(const Message& commonMessage, const LegacyUICreator& uiCreator);
    ~TitleUI(); // takes all of it away

    void Init();          // once the pictures are loaded; only the text "touch" is visible at first
    void LocateObjects(); // to be called again when the size of the screen has changed
    void UpdateTitleTouchAnimation();
    void SetVersion(std::string_view version);
    void SetDownloadingText(std::string_view text); // empty hides it

    void ShowTitle(bool show, bool japanese); // hidden while a movie plays
    void ShowMovieBackground(bool show);
    void EnableButtons(bool enable); // the buttons with which the player begins
    void ShowConnecting(bool show);  // that the game waits for a server

    void ShowPage(std::string_view title, const std::string& url);
    void PostPage(std::string_view title, const std::string& url, const std::string& formData); // signed in
    bool UpdatePage(); // once a frame while a page is open; returns true when the player has closed it

    UILoadingScreen& ShowLoadingScreen(); // only its progress bars
    void HideLoadingScreen();
    void SetLoadingProgress(float total, float item); // from 0 to 1

    std::shared_ptr<UIFade> fade;
    std::shared_ptr<UIWrapButton> uiTitleButton; // the whole screen
    std::shared_ptr<UIWrapButton> uiMenuButton;
    std::unique_ptr<LegacyUIRawImageButton> uiTitleTorvaneAccountShortcut, uiTitleRecommendGame;
    std::unique_ptr<LegacyUIMovieRawImage> movieImage;

private:
    std::unique_ptr<LegacyUIRawImage> CreateImage(std::int32_t slot, float width, float height) const;
    std::unique_ptr<LegacyUIRawImageButton> CreateButton(std::int32_t slot, engine::Vector2 size,
                                                         engine::Vector2 touchSize) const;
    CustomText& CreateNotice(bool left) const;
    UIWebView& OpenWebView(std::string_view title);

    const LegacyUICreator& _uiCreator;
    UICanvas& _uiCanvas;
    std::unique_ptr<LegacyUIRawImage> uiOPBG, uiTitleBG, uiTitleIllust, uiTitleLogo, uiTitleTouch;
    std::shared_ptr<UIWrapEffect> uiTitleEffect;
    std::shared_ptr<UIWrapImage> uiMenu;
    std::shared_ptr<UIWebView> uiWebView;             // from the first page on
    std::shared_ptr<UILoadingScreen> uiLoadingScreen; // once it was needed
    std::unique_ptr<LegacyUIConnectingIcon> connectingIcon;
    engine::Ref<CustomText> uiTextVersion, _rightsNotice, uiDownloadingText;
};

} // namespace game
