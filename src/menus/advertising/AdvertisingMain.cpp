/*
 * Runs the banner scene as a state machine that Update advances: Load waits for the topics, Update
 * handles the buttons of the visible banner, and Release waits for the closing animation before
 * Destroy returns the state to Null. Topics come from the save data; in-game advertisements may
 * first need one server request for each reserved topic. The front of _topicDataList is the
 * visible banner, and most actions work on it. Leaving through Leave stores the result that the
 * field can read once the scene has finished.
 */
#include "menus/advertising/AdvertisingMain.h"

#include "camera/CameraManager.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/http/Url.h"
#include "core/http/UrlConnection.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/shop/MasterShopBannerData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/FieldNews.h"
#include "menus/advertising/LegacyUIAdvertisingList.h"
#include "menus/advertising/TopicRequests.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/web/UrlConnectionFactory.h"
#include "platform/Hardware.h"
#include "platform/input/PressListener.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/media/UIWebView.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <cstdlib>
#include <string_view>
#include <utility>

namespace game {
namespace {

using TopicCategory = WebTopicInfo::TransitionCategory;
using AdvertisingResult = AdvertisingResultType;

// Pages with this prefix are handled by AnalyzeURLQuery instead of being loaded in the web view.
constexpr std::string_view appScheme = "brightmere://";

UICanvas& GetAdvertisingCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

// Links with the game's own URL scheme specify the action by name or number.
enum class LinkAction { None, NaviMenu, OpenUrl, ShopMenu };
LinkAction GetLinkAction(const std::string& action) {
    for (const char* const word : {"navi_quest", "navi_event", "navi_mission", "navi_achieve", "navi_groupfinder"})
        if (action == word)
            return LinkAction::NaviMenu;
    // Text that isn't a number becomes 0 and thus None. For example, "3" gives NaviMenu, "6" gives
    // OpenUrl like "openurl" does, and "8" gives ShopMenu.
    const std::int32_t number = action == "openurl" ? 6 : std::atoi(action.c_str());
    return number < 1 || number > 9 ? LinkAction::None
           : number < 6             ? LinkAction::NaviMenu
           : number == 6            ? LinkAction::OpenUrl
                                    : LinkAction::ShopMenu;
}

} // namespace

AdvertisingMain::AdvertisingMain() = default;
AdvertisingMain::~AdvertisingMain() { Destroy(); }

void AdvertisingMain::Start(FieldMain& field, TopicType type) {
    _field = &field;
    _topicType = type;
    _state = StateId::Load;
    if (type == TopicType::InGameAdvertising)
        return LoadInGameTopics();
    const SaveData& saveData = *field.fieldContext.saveData;
    // The topics are copied, so RemoveTopic can shrink the saved list while the queue still holds
    // the visible banner. Without saved topics the queue stays empty and the first Update ends the
    // scene.
    if (const auto& topics =
            type == TopicType::WebAdvertising ? saveData.webTopicList.topicList : saveData.comebackTopicList.topicList)
        _topicDataList.assign(topics->begin(), topics->end());
}

void AdvertisingMain::StartInGameAdvertising(FieldMain& field) {
    if (const auto reserved = field.fieldContext.saveData->ingameTopicList.GetReservedTopicList(
            *field.fieldContext.masterDatas->masterInGameAdvertisingData))
        for (const WebTopicInfo& topic : *reserved)
            _ingameReservedTopicList.push_back(topic.topicId);
    // Must come after the queue is filled, because Start immediately requests its first entry, or
    // builds the banner list if there is nothing to request.
    Start(field, TopicType::InGameAdvertising);
}

void AdvertisingMain::Destroy() {
    // Makes repeated calls harmless. It also lets the destructor run on a scene that was never
    // started, whose _field is still null.
    if (std::exchange(_state, StateId::Null) == StateId::Null)
        return;
    // The page has to be closed while _uiObserver still exists, since CloseWebPage gives control
    // back through it.
    CloseWebPage();
    if (_uiAdvertisingList)
        std::exchange(_uiAdvertisingList, nullptr)->Destroy();
    if (const auto observer = std::exchange(_uiObserver, nullptr))
        observer->setDestroyImmediately();
    // The observer is already gone, so this only resets the flag and hides the connecting icon, in
    // case the scene ends during a request.
    SetWaiting(false);
}

void AdvertisingMain::Update() {
    switch (_state) {
        case StateId::Null:
            return;
        case StateId::Load:
            // Stays in Load until the server has answered for each reserved topic. The other topic
            // types never fill this queue.
            if (!_ingameReservedTopicList.empty())
                return;
            if (_topicDataList.empty())
                return Destroy();
            CreateWindow();
            ShowNext();
            _state = StateId::Update;
            return;
        case StateId::Update:
            return StateUpdate();
        case StateId::Release:
            // The window must survive until its closing animation is over, so it is destroyed only
            // afterwards.
            if (_uiAdvertisingList->IsAnimation())
                return;
            CameraManager::CameraToNormal();
            Destroy();
    }
}

void AdvertisingMain::SetWaiting(bool waits) {
    _isWaiting = waits;
    LegacyUIConnectingIcon& icon = *_field->fieldContext.connectingIcon;
    if (waits)
        icon.Show();
    else
        icon.Hide();
    // There is no observer yet while topics are being loaded, so only the icon shows the wait
    // then.
    if (_uiObserver)
        _uiObserver->setEnableControl(!waits);
}

void AdvertisingMain::TotalizedEnableStatedChanged(bool enable) {
    // The window can be missing, because CreateWindow registers the observer first and Destroy
    // drops the window first.
    if (_uiAdvertisingList)
        _uiAdvertisingList->SetEnableControl(enable);
}

// Loading banners

void AdvertisingMain::LoadInGameTopics() {
    const FieldContext& context = _field->fieldContext;
    // Sends one request at a time. With topics 4 and 9 reserved, 4 is requested, its response
    // removes it and calls this method again for 9, and the response to 9 leads to the code below.
    if (!_ingameReservedTopicList.empty()) {
        context.sendBuffer->SendInGameAdvertisingInfoReq(_ingameReservedTopicList.front());
        return SetWaiting(true);
    }
    InGameTopicList& topics = context.saveData->ingameTopicList;
    const auto list = topics.GetTopicList(*context.masterDatas->masterInGameAdvertisingData);
    _topicDataList.assign(list.begin(), list.end());
    // A reserved result becomes the default outcome: closing the last banner keeps it, while
    // following a link to a menu replaces it. It has to be read before ClearReserve.
    if (topics.GetReservedResultType() != AdvertisingResult::NONE)
        _result = topics.GetReservedResultType();
    topics.ClearReserve();
}

void AdvertisingMain::RemoveTopic(std::int32_t topicId) const {
    SaveData& saveData = *_field->fieldContext.saveData;
    // Changes the saved list only. The entry in _topicDataList remains, so a tapped banner stays
    // on screen.
    if (_topicType == TopicType::WebAdvertising)
        saveData.webTopicList.RemoveTopic(topicId);
    else if (_topicType == TopicType::ComebackCampaign)
        saveData.comebackTopicList.RemoveTopic(topicId);
    else
        saveData.ingameTopicList.RemoveTopic(topicId);
}

void AdvertisingMain::CreateWindow() {
    PressListener::Rest();
    const FieldContext& context = _field->fieldContext;
    const Message& messages = context.messageResource->fieldMessage;
    _uiObserver = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIControllableObserver>(
        GetAdvertisingCanvas(), static_cast<UIControllableObserverListner&>(*this)));
    _uiAdvertisingList = std::make_unique<LegacyUIAdvertisingList>(GetAdvertisingCanvas(), *context.messageResource,
                                                                   *context.saveData, *context.uiCreator);
    _uiAdvertisingList->SetTitle(
        _topicType == TopicType::ComebackCampaign
            ? TextUtil::Replace(messages.GetMessage(FieldMsgNo::FIELD_MSG_COMEBACK_TITLE),
                                std::to_string(context.saveData->comebackTopicList.GetElapsedDays()))
            : messages.GetMessage(FieldMsgNo::FIELD_MSG_ADVERTISING_TITLE));
    _uiAdvertisingList->SetSpecialButtonName(
        _topicType == TopicType::WebAdvertising ? messages.GetMessage(FieldMsgNo::FIELD_MSG_ADVERTISING_DENY) : "");
}

// Needs a queue that isn't empty. Update checks this before the first banner, and StateUpdate
// before moving on to the next.
void AdvertisingMain::ShowNext() { _uiAdvertisingList->UpdateData(_topicDataList.front()); }

// Banner actions

void AdvertisingMain::StateUpdate() {
    _uiAdvertisingList->Update();
    // An open web page takes precedence: the banner's buttons aren't evaluated until it is closed.
    if (_uiWebView) {
        if (_uiWebView->getPushedCloseButton())
            CloseWebPage();
        return;
    }
    if (_uiAdvertisingList->GetPushedFlagBanner())
        return OnPointerUpBanner();
    const bool isDeclined = _uiAdvertisingList->GetPushedFlagDeclineButton();
    if (!isDeclined && !_uiAdvertisingList->GetPushedFlagCloseButton())
        return;
    SoundManager::PlaySE(isDeclined ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_UI_SCREEN_CANCEL);
    // Declining additionally hides the news through topicRequests; from here on, both buttons
    // discard the banner in the same way.
    if (isDeclined)
        _field->fieldContext.news->topicRequests.HideNews(_topicDataList.front().topicId);
    RemoveTopic(_topicDataList.front().topicId);
    // The last topic stays in the queue, and the result set so far is passed on unchanged.
    if (_topicDataList.size() == 1)
        return Leave(_result);
    _topicDataList.pop_front();
    ShowNext();
}

void AdvertisingMain::Leave(AdvertisingResultType result) {
    _result = result;
    _uiAdvertisingList->StartCloseAnimation();
    _state = StateId::Release;
}

void AdvertisingMain::OnPointerUpBanner() {
    const WebTopicInfo& topic = _topicDataList.front();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Compares with the previously tapped topic while storing the new one. The first tap on topic
    // 12 is new; a second tap finds 12 already stored, so it neither reports the tap again nor
    // waits, but still follows the link.
    const bool isNew = topic.topicId != std::exchange(_sentTopicId, topic.topicId);
    const bool isTapPending = isNew && _topicType == TopicType::InGameAdvertising;
    if (isNew)
        RemoveTopic(topic.topicId);
    if (isTapPending)
        _field->fieldContext.sendBuffer->SendInGameAdvertisingTap(topic.topicId);
    // Menu links leave at once without waiting for the response to the tap. Only the store rating
    // and links with the game's own scheme wait for it.
    switch (topic.transitionCategory) {
        case TopicCategory::Gacha:
            return Leave(AdvertisingResult::GACHA);
        case TopicCategory::GoodsShop:
            return Leave(AdvertisingResult::GOODS);
        case TopicCategory::ChangeShop:
            return Leave(AdvertisingResult::CHANGE);
        case TopicCategory::PresentBox:
            return Leave(AdvertisingResult::PRESENT);
        case TopicCategory::Url:
            return FollowPage(isTapPending);
        case TopicCategory::StoreReview:
            return isTapPending ? SetWaiting(true) : OpenStoreReview();
    }
}

void AdvertisingMain::FollowPage(bool isTapPending) {
    const std::string& page = _topicDataList.front().transitionPage;
    if (!page.starts_with(appScheme))
        return ShowWebPage(page);
    if (isTapPending)
        return SetWaiting(true); // the server must be notified of the tap before the link is followed
    AnalyzeURLQuery(page);
}

void AdvertisingMain::ShowWebPage(const std::string& page) {
    FieldContext& context = _field->fieldContext;
    const GameConfigData& config = *context.gameConfigData;
    _uiWebView = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIWebView>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_WEBVIEW)));
    // Keeps the view suspended until it is configured and its page is chosen; resume below ends
    // this.
    _uiWebView->setSuspendImmediately();
    _uiWebView->setVisible(true);
    _uiWebView->setOpenCloseAnimation(UIBase::FADE);
    _uiWebView->setJavascriptInterfaceScheme(std::string(appScheme));
    _uiWebView->setTitle("");
    // Used only for paths starting with a slash, which belong to the web shop. Other addresses are
    // loaded exactly as given.
    const std::string ownPage = GameConfigData::SetWebShopUrlRequireQuery(page);
    if (!page.starts_with('/'))
        _uiWebView->loadURL(page);
    else if (GameConfigData::IsWebShopLoginRedirectUrl(ownPage))
        _uiWebView->postURL(config.GetWebShopLoginURL(),
                            UrlConnectionFactory::CreatePostData(ownPage, *_field->fieldContext.authenticate));
    else
        _uiWebView->loadURL(config.GetWebShopURL() + ownPage);
    _uiWebView->resume();
    // Applies as long as the page is open. CloseWebPage resets it and enables the controls again,
    // so both places must be changed together.
    context.networkErrorCheckDisabled = true;
    _uiObserver->setEnableControl(false);
}

void AdvertisingMain::CloseWebPage() {
    // Clearing the member first makes this a no-op when no page is open, which Destroy relies on.
    const auto page = std::exchange(_uiWebView, nullptr);
    if (!page)
        return;
    page->setDestroy();
    _field->fieldContext.networkErrorCheckDisabled = false;
    _uiObserver->setEnableControl(true);
}

void AdvertisingMain::AnalyzeURLQuery(const std::string& url) {
    const std::string query = url.substr(url.find('?') + 1); // the whole URL if it has no question mark
    const std::map<std::string, std::string> values = Url::ParseQueryParameters(query);
    const auto action = values.find("action"), address = values.find("url");
    if (action == values.end())
        return;
    const LinkAction link = GetLinkAction(action->second);
    // Opening an external address doesn't leave the scene, so the banner remains. Without a url
    // parameter nothing happens.
    if (link == LinkAction::OpenUrl && address != values.end())
        Hardware::OpenUrl(UrlConnection::UnEscapeURL(address->second));
    if (link != LinkAction::NaviMenu && link != LinkAction::ShopMenu)
        return;
    // The field gets the complete query, not just the action. For example, "action=7&id=3" leaves
    // with SHOP_MENU and keeps both parameters for the menu.
    _resultQuery = query;
    Leave(link == LinkAction::NaviMenu ? AdvertisingResult::NAVI_MENU : AdvertisingResult::SHOP_MENU);
}

void AdvertisingMain::OpenStoreReview() const {
    Hardware::OpenUrl(_field->fieldContext.gameConfigData->GetStoreReviewUrl());
}

// Server events

void AdvertisingMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&AdvertisingMain::OnRecvInGameAdvertisingEvent>(event);
}

void AdvertisingMain::OnRecvInGameAdvertisingEvent(const InGameAdvertisingEvent& event) {
    if (event.Operation == InGameAdvertisingOperationCode::InGameAdvertisingIdInfo) {
        // A response that wasn't requested must not reach pop_front, which is undefined for an
        // empty deque.
        if (_ingameReservedTopicList.empty())
            return;
        _ingameReservedTopicList.pop_front();
        // Ends the wait for this topic. LoadInGameTopics starts a new one if more topics are
        // reserved.
        SetWaiting(false);
        return LoadInGameTopics();
    }
    if (_state != StateId::Update || !_isWaiting) // may be the late response to a tap on the previous banner
        return;
    SetWaiting(false);
    const WebTopicInfo& topic = _topicDataList.front();
    // Resumes what OnPointerUpBanner postponed. Apart from the store rating, only FollowPage
    // waits, and only for links with the game's own scheme, so any other page here is such a link.
    if (topic.transitionCategory == TopicCategory::StoreReview)
        OpenStoreReview();
    else
        AnalyzeURLQuery(topic.transitionPage);
}

} // namespace game
