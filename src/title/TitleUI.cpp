/*
 * Builds the widgets of the title screen, places them and switches them on and off for the title
 * states. Init must run first, because LocateObjects, ShowTitle and EnableButtons use its widgets
 * without null checks. LocateObjects computes the positions from the current screen size, so it
 * has to run again when that changes. The loading screen, the web view and the download text are
 * created when first needed and then reused.
 */
#include "title/TitleUI.h"

#include "app/GlobalData.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "data/master/MasterDatas.h"
#include "data/player/GameConfigData.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/media/UIWebView.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/menu/UILoadingScreen.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/image/LegacyUIMovieRawImage.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

constexpr std::int32_t pageLayer = 25, loadingLayer = 29, fadeLayer = 30;
constexpr engine::Color32 noticeColor(160, 160, 160, 255);

using Anchor = RectTransformAnchor;

} // namespace

TitleUI::TitleUI(const Message& commonMessage, const LegacyUICreator& uiCreator)
    : SharedPopups(commonMessage), _uiCreator(uiCreator), _uiCanvas(UICanvasManager::getCanvas(0)) {}

// Each pointer is tested because Init may not have run, and because some widgets exist only after
// their first use.
TitleUI::~TitleUI() {
    if (connectingIcon)
        connectingIcon->Destroy();
    for (LegacyUIRawImage* const image :
         {uiOPBG.get(), uiTitleBG.get(), uiTitleIllust.get(), uiTitleLogo.get(), uiTitleTouch.get()})
        if (image)
            image->Destroy();
    for (LegacyUIRawImageButton* const button : {uiTitleTorvaneAccountShortcut.get(), uiTitleRecommendGame.get()})
        if (button)
            button->Destroy();
    for (UIBase* const element :
         std::initializer_list<UIBase*>{uiTitleEffect.get(), uiTitleButton.get(), uiMenu.get(), uiMenuButton.get(),
                                        uiWebView.get(), uiLoadingScreen.get(), fade.get()})
        if (element)
            element->setDestroyImmediately();
    // These are text components, so the scene object that carries each one is destroyed with it.
    for (const engine::Ref<CustomText>& text : {uiTextVersion, _rightsNotice, uiDownloadingText})
        if (text)
            text->GetObject().DestroyImmediate();
}

void TitleUI::Init() {
    // The size is left at zero here because LocateObjects sets it from the screen.
    uiOPBG = CreateImage(UIResource::TITLE_OPBG, 0, 0);
    movieImage = std::make_unique<LegacyUIMovieRawImage>(_uiCanvas);
    uiTitleBG = CreateImage(UIResource::TITLE_BG, 1521, 1521);
    uiTitleIllust = CreateImage(UIResource::TITLE_ILLUST, 1280, 1280);
    // The localized texture is an atlas, cut by pixel rectangles. The logo takes rows 0 to 376,
    // the touch prompt the next 56 up to 432, and the account button 74 more up to 506. The menu
    // icon lies to the right of the prompt, at x 328. A new layout of the texture must change all
    // four rectangles.
    uiTitleLogo = CreateImage(UIResource::TITLE_LOCALIZE, 632, 376);
    uiTitleLogo->SetUVPixel(0, 0, 632, 376);
    uiTitleTouch = CreateImage(UIResource::TITLE_LOCALIZE, 328, 56);
    uiTitleTouch->SetUVPixel(0, 376, 328, 56);
    uiTitleTouch->SetAnchor(Anchor::Bottom | Anchor::Center);
    // CreateImage leaves images inactive and ShowTitle does not handle this one, so it is
    // activated here.
    uiTitleTouch->SetActive(true);

    // The second size is the touch area. It is 14 units taller than the picture here, and 24
    // larger in both directions for the button below.
    uiTitleTorvaneAccountShortcut = CreateButton(UIResource::TITLE_LOCALIZE, {328, 74}, {328, 88});
    uiTitleTorvaneAccountShortcut->baseImage.SetUVPixel(0, 432, 328, 74);
    uiTitleTorvaneAccountShortcut->SetAnchor(Anchor::Top | Anchor::Left);
    uiTitleRecommendGame = CreateButton(UIResource::TITLE_RECOMMEND_GAME, {64, 64}, {88, 88});
    uiTitleRecommendGame->SetAnchor(Anchor::Top | Anchor::Right);

    UIManager& manager = *UIGlobal::uiManager;
    uiTitleEffect = std::make_shared<UIWrapEffect>(_uiCanvas);
    // The cast gives null if the resource is not a template, and setPrefab then receives that
    // null.
    uiTitleEffect->setPrefab(
        std::dynamic_pointer_cast<const engine::Template>(UIResource::getResource(UIResource::TITLE_DECO)));
    manager.instantiateAndAdd(uiTitleEffect);
    uiTitleEffect->setScale(3, 3, true);
    // The menu entry consists of two elements, this image to be seen and uiMenuButton to be
    // touched. They must keep the same size and position to match.
    uiMenu = manager.instantiateAndAdd(std::make_shared<UIWrapImage>(_uiCanvas));
    uiMenu->setImage(UIResource::getResource(UIResource::TITLE_LOCALIZE));
    uiMenu->setUVPixel(328, 376, 88, 88);
    uiMenu->setSize(88, 88);
    uiTitleButton = manager.instantiateAndAdd(std::make_shared<UIWrapButton>(_uiCanvas));
    // LocateObjects stretches this button over the whole screen. The low priority leaves touches
    // on the smaller buttons to those buttons.
    uiTitleButton->setColliderPriority(UIWrapButton::LOW);
    uiMenuButton = manager.instantiateAndAdd(std::make_shared<UIWrapButton>(_uiCanvas));
    uiMenuButton->setSize(88, 88);
    // These elements stay hidden and untouchable until ShowTitle or EnableButtons resumes them.
    for (UIBase* const element :
         std::initializer_list<UIBase*>{uiTitleEffect.get(), uiMenu.get(), uiTitleButton.get(), uiMenuButton.get()})
        element->setSuspendImmediately();

    uiTextVersion = &CreateNotice(false);
    _rightsNotice = &CreateNotice(true);
    _rightsNotice->SetText(_commonMessage.GetMessage(CommonMsgNo::TITLE_MSG_COPY_RIGHT));
    UICanvas& over = UICanvasManager::getCanvas(fadeLayer);
    fade = manager.instantiateAndAdd(std::make_shared<UIFade>(over));
    // The screen starts covered and stays so until a state calls FadeIn.
    fade->ForceFadeOut();
    connectingIcon = std::make_unique<LegacyUIConnectingIcon>(over.getTransform(), _uiCreator);
}

std::unique_ptr<LegacyUIRawImage> TitleUI::CreateImage(std::int32_t slot, float width, float height) const {
    auto image = std::make_unique<LegacyUIRawImage>(LegacyUIRawImage::ImageType::Normal, _uiCreator);
    image->SetParent(_uiCanvas.getTransform());
    image->SetImage(UIResource::getResource(slot));
    image->SetSize(width, height);
    image->SetActive(false);
    return image;
}

std::unique_ptr<LegacyUIRawImageButton> TitleUI::CreateButton(std::int32_t slot, engine::Vector2 size,
                                                              engine::Vector2 touchSize) const {
    auto button = std::make_unique<LegacyUIRawImageButton>(LegacyUIRawImage::ImageType::Normal, _uiCreator);
    button->SetParent(_uiCanvas.getTransform());
    button->baseImage.SetImage(UIResource::getResource(slot));
    button->SetSize(size.x, size.y);
    button->SetColliderSize(touchSize.x, touchSize.y);
    button->SetActive(false);
    return button;
}

CustomText& TitleUI::CreateNotice(bool left) const {
    CustomText& text = _uiCreator.CreateText();
    engine::RectTransform& rect = text.GetRectTransform();
    rect.SetParent(&_uiCanvas.getTransform(), false);
    // Anchor and pivot use the same corner, so a longer text grows inwards and keeps its distance
    // from the screen edge.
    RectTransformExtension::SetAnchor(rect, Anchor::Bottom | (left ? Anchor::Left : Anchor::Right));
    rect.SetPivot({left ? 0.f : 1.f, 0});
    text.SetAlignment(left ? engine::TextAnchor::LowerLeft : engine::TextAnchor::LowerRight);
    text.SetFontSize(UIGlobal::FONTSIZE_EVENT_CONTENT);
    text.SetColor(noticeColor);
    text.SetActive(false);
    return text;
}

void TitleUI::SetVersion(std::string_view version) {
    uiTextVersion->SetText(
        TextUtil::Replace(_commonMessage.GetMessage(CommonMsgNo::TITLE_MSG_APPLICATION_VERSION), version));
}

void TitleUI::SetDownloadingText(std::string_view text) {
    // An empty text hides the label, so as long as there is none, nothing needs to be created.
    if (!uiDownloadingText) {
        if (text.empty())
            return;
        uiDownloadingText = &CreateNotice(true);
        uiDownloadingText->SetFontSize(UIGlobal::FONTSIZE_NORMAL);
        uiDownloadingText->SetColor(engine::Color::White());
        uiDownloadingText->SetPosition(84, 84);
    }
    uiDownloadingText->SetActive(!text.empty());
    uiDownloadingText->SetText(std::string(text));
}

void TitleUI::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const std::int32_t width = coords.getWidth(), height = coords.getHeight();
    const float left = coords.getLeftX(), top = coords.getTopY();
    const float right = std::trunc(coords.getRightX()), bottom = std::trunc(coords.getBottomY());
    // The division comes first and drops the remainder: a height of 1136 gives 113 * 7 = 791, not
    // 795.
    uiTitleEffect->setPosition(width, height / 10 * 7);
    // Positions are offsets from the anchor, so they are negative on the right-hand side. With
    // right at 0, the text ends 24 units left of the edge.
    uiTextVersion->SetPosition(-right - 24, bottom + 24);
    _rightsNotice->SetPosition(left + 24, bottom + 24);
    uiTitleButton->setSize(width, height);
    uiTitleButton->setPosition(width / 2, height / 2);
    // Positions refer to the centre, hence half the size is added to the margin of 16. With left
    // and top at 0, both 88-unit elements are centred at 60, 60.
    for (UIBase* const element : std::initializer_list<UIBase*>{uiMenu.get(), uiMenuButton.get()})
        element->setPosition(static_cast<std::int32_t>(left) + 16 + element->getWidth() / 2,
                             static_cast<std::int32_t>(top) + 16 + element->getHeight() / 2);
    const engine::Vector2 account = uiTitleTorvaneAccountShortcut->GetSize();
    // With left and top at 0, the 328 by 74 button is centred at 284, -60. Its left edge is then
    // at 120, which leaves 16 units beside the menu icon, and its centre is level with the icon's.
    // Here y grows upwards, unlike for the menu elements above.
    uiTitleTorvaneAccountShortcut->SetPosition(account.x * 0.5f + left + 120, -top - account.y * 0.5f - 23);
    const engine::Vector2 recommended = uiTitleRecommendGame->GetSize();
    // Half of 64 plus 28 is again 60, so this button lines up with the others along the top.
    uiTitleRecommendGame->SetPosition(-right - recommended.x * 0.5f - 28, -top - recommended.y * 0.5f - 28);

    // A square screen counts as landscape.
    const bool landscape = width >= height;
    const auto place = [&](LegacyUIRawImage& image, engine::Vector2 lying, engine::Vector2 upright) {
        const engine::Vector2 position = landscape ? lying : upright;
        image.SetPosition(position.x, position.y);
    };
    place(*uiTitleBG, {270, 27}, {-10, -23});
    place(*uiTitleIllust, {223, -57}, {-57, -107});
    place(*uiTitleLogo, {-324, 100}, {0, 388});
    place(*uiTitleTouch, {0, 156}, {0, 337});
    // A square with the longer side covers the screen in either orientation: 1136 by 640 gives
    // 1136 by 1136.
    const auto longer = static_cast<float>(std::max(width, height));
    uiOPBG->SetSize(longer, longer);
    movieImage->LocateObjects();
}

void TitleUI::UpdateTitleTouchAnimation() {
    // Half the time modulo 1 makes one blink last two seconds: at 3 seconds the phase is 0.5, and
    // at 4 it is back at 0.
    uiTitleTouch->SetAlphaColor(LegacyUIUtil::BlinkAnim(std::fmod(engine::Time::Get() * 0.5f, 1.f)));
}

void TitleUI::ShowTitle(bool show, bool japanese) {
    for (LegacyUIRawImage* const image : {uiTitleBG.get(), uiTitleIllust.get(), uiTitleLogo.get()})
        image->SetActive(show);
    uiTitleTorvaneAccountShortcut->SetActive(show);
    // The button also stays hidden when its texture is not loaded.
    uiTitleRecommendGame->SetActive(show && japanese && // the page only exists in Japanese
                                    UIResource::getResource(UIResource::TITLE_RECOMMEND_GAME));
    for (UIBase* const element : std::initializer_list<UIBase*>{uiTitleEffect.get(), uiMenu.get()})
        show ? element->resume() : element->setSuspendImmediately();
    // Both buttons are suspended even when the title is shown. It therefore does not react to
    // touches until EnableButtons is called, which has to come after this method.
    uiTitleButton->setSuspendImmediately();
    uiMenuButton->setSuspendImmediately();
    uiTextVersion->SetActive(show);
    _rightsNotice->SetActive(show);
}

void TitleUI::ShowMovieBackground(bool show) { uiOPBG->SetActive(show); }

void TitleUI::EnableButtons(bool enable) {
    for (UIWrapButton* const button : {uiTitleButton.get(), uiMenuButton.get()})
        enable ? button->resume() : button->setSuspendImmediately();
    // The two shortcuts stay visible and only stop reacting, as their visibility belongs to
    // ShowTitle.
    uiTitleTorvaneAccountShortcut->SetEnableControl(enable);
    uiTitleRecommendGame->SetEnableControl(enable);
}

void TitleUI::ShowConnecting(bool show) { show ? connectingIcon->Show() : connectingIcon->Hide(); }

// Progress

UILoadingScreen& TitleUI::ShowLoadingScreen() {
    // Creation dereferences the global master and save data, so both must exist before the first
    // call. HideLoadingScreen and SetLoadingProgress in turn rely on the screen made here.
    if (!uiLoadingScreen)
        uiLoadingScreen = UIGlobal::uiManager->instantiateAndAdd(
            std::make_shared<UILoadingScreen>(UICanvasManager::getCanvas(loadingLayer), _commonMessage,
                                              *GlobalData::masterDatas, *GlobalData::saveData, _uiCreator));
    uiLoadingScreen->resumeLoadingScreenOnlyProgressBar();
    return *uiLoadingScreen;
}

void TitleUI::HideLoadingScreen() { uiLoadingScreen->setSuspend(); }

void TitleUI::SetLoadingProgress(float total, float item) {
    // Both values are fractions and the bars take percentages, so 0.25 becomes 25.
    uiLoadingScreen->setTotalProgressBarPercentage(total * 100, false);
    uiLoadingScreen->setItemProgressBarPercentage(item * 100, false);
}

// Web pages

UIWebView& TitleUI::OpenWebView(std::string_view title) {
    if (!uiWebView) {
        uiWebView =
            UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIWebView>(UICanvasManager::getCanvas(pageLayer)));
        uiWebView->setOpenCloseAnimation(UIBase::FADE);
        uiWebView->setJavascriptInterfaceScheme("brightmere://"); // the URL scheme for calls from pages to the client
        uiWebView->setVisible(true);
        // Suspended right after creation, so the resume below opens the page in the same way on
        // the first use as on later ones.
        uiWebView->setSuspendImmediately();
    }
    uiWebView->setTitle(title);
    uiWebView->resume();
    return *uiWebView;
}

void TitleUI::ShowPage(std::string_view title, const std::string& url) {
    // The address gets its query added here, whereas PostPage passes its address on unchanged.
    OpenWebView(title).loadURL(GameConfigData::SetWebShopUrlRequireQuery(url));
}

void TitleUI::PostPage(std::string_view title, const std::string& url, const std::string& formData) {
    OpenWebView(title).postURL(url, formData);
}

// Returns true in the update in which the player closes the page, which callers take as the signal
// to move on. A page must have been opened before, since the web view is not tested for null. The
// view is blanked and kept for the next page.
bool TitleUI::UpdatePage() {
    if (!uiWebView->getPushedCloseButton())
        return false;
    uiWebView->hideAndBlank();
    return true;
}

} // namespace game
