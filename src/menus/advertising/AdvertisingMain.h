#pragma once

#include "core/state/IScene.h"
#include "data/player/save/TopicLists.h"
#include "field/net/MenuEventReceiver.h"
#include "ui/panel/UIControllableObserver.h"

#include <deque>
#include <memory>
#include <string>
#include <vector>

namespace game {

class FieldMain;
class LegacyUIAdvertisingList;
class UIWebView;
struct InGameAdvertisingEvent;

// Shows banners over the field in sequence: news from the web service, a greeting for returning players (both loaded by
// TopicRequests), or advertisements from the game server. A banner can link to a web page or to a menu, which the field
// opens afterwards. Closed or tapped banners don't appear again until the next login.
class AdvertisingMain final : public IScene, public MenuEventReceiver, private UIControllableObserverListner {
public:
    AdvertisingMain();
    ~AdvertisingMain() override;

    void StartWebAdvertising(FieldMain& field) { Start(field, TopicType::WebAdvertising); }
    void StartComebackCampaign(FieldMain& field) { Start(field, TopicType::ComebackCampaign); }
    void StartInGameAdvertising(FieldMain& field);

    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }
    void Destroy() override;
    AdvertisingResultType GetResult() const { return _result; }
    const std::string& GetResultQuery() const { return _resultQuery; } // URL query of the link, if it opens a menu

private:
    enum class StateId { Null, Load, Update, Release };
    enum class TopicType { WebAdvertising, ComebackCampaign, InGameAdvertising };

    void CalledChangedScreenSize() override {}
    void TotalizedEnableStatedChanged(bool enable) override;
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvInGameAdvertisingEvent(const InGameAdvertisingEvent& event);

    void Start(FieldMain& field, TopicType type);
    // Loading banners
    void LoadInGameTopics();
    void RemoveTopic(std::int32_t topicId) const;
    void CreateWindow();
    void ShowNext();

    // Banner actions
    void StateUpdate();
    void OnPointerUpBanner();
    void FollowPage(bool isTapPending);
    void ShowWebPage(const std::string& page);
    void CloseWebPage();
    void AnalyzeURLQuery(const std::string& url);
    void OpenStoreReview() const;
    void Leave(AdvertisingResultType result);
    void SetWaiting(bool waits);

    StateId _state = StateId::Null;
    TopicType _topicType{};
    AdvertisingResultType _result = AdvertisingResultType::NONE;
    std::string _resultQuery;
    FieldMain* _field = nullptr;
    std::deque<std::int32_t> _ingameReservedTopicList; // topics whose banners still have to be requested
    std::deque<WebTopicInfo> _topicDataList;           // the first entry is the visible banner
    bool _isWaiting = false;                           // true until the game server has responded
    std::int32_t _sentTopicId = 0;                     // ID of the last tapped banner
    std::shared_ptr<UIControllableObserver> _uiObserver;
    std::unique_ptr<LegacyUIAdvertisingList> _uiAdvertisingList;
    std::shared_ptr<UIWebView> _uiWebView; // set while a web page is shown
};

} // namespace game
