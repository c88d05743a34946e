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

// The widgets of the title screen, and the popups shared by its flows: one message and one prompt at a time.
class TitleUI : public SharedPopups {
public:
    TitleUI(const Message& commonMessage, const LegacyUICreator& uiCreator);
    ~TitleUI(); // destroys all widgets

    void Init();          // call once the images are loaded; initially, only the text "touch" is visible
    void LocateObjects(); // call again when the screen size changes
    void UpdateTitleTouchAnimation();
    void SetVersion(std::string_view version);
    void SetDownloadingText(std::string_view text); // hidden if empty

    void ShowTitle(bool show, bool japanese); // `japanese`: whether to include the button for recommended games
    void ShowMovieBackground(bool show);
    void EnableButtons(bool enable); // the buttons that start the game
    void ShowConnecting(bool show);  // busy indicator for server requests

    void ShowPage(std::string_view title, const std::string& url);
    void PostPage(std::string_view title, const std::string& url, const std::string& formData); // for signed-in players
    bool UpdatePage(); // call once a frame while a page is open; returns true when the player has closed it

    UILoadingScreen& ShowLoadingScreen(); // shows only progress bars
    void HideLoadingScreen();
    void SetLoadingProgress(float total, float item); // from 0 to 1

    std::shared_ptr<UIFade> fade;
    std::shared_ptr<UIWrapButton> uiTitleButton; // covers the whole screen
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
    std::shared_ptr<UIWebView> uiWebView;             // null until the first page opens
    std::shared_ptr<UILoadingScreen> uiLoadingScreen; // created on first use
    std::unique_ptr<LegacyUIConnectingIcon> connectingIcon;
    engine::Ref<CustomText> uiTextVersion, _rightsNotice, uiDownloadingText;
};

} // namespace game
