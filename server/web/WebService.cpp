/*
 * Answers the client's HTTP requests by path. JSON calls must be POSTs with a matching account id
 * and token; their reply comes from the first source that has one: the replies member, the coin
 * counter, the game server callback, then the default in the call table. A path outside that table
 * is offered to the callback with an empty account, and then looked up in a fixed list of pages in
 * Japanese and English, which MakeWebPage wraps in HTML. If nothing matches, the result is empty
 * rather than an error, so the caller can tell that the path belongs elsewhere.
 */
#include "server/web/WebService.h"

#include "server/account/AccountService.h"
#include "server/web/WebPage.h"

#include <charconv>

namespace server {
namespace {

// Paths that the client requests by POST with the account's token, and the default responses.
const std::map<std::string, std::string>& GetWebCalls() {
    // The map is built at the first call, which C++ makes thread-safe for a local static, and is
    // only read afterwards, so requests on several threads can share it. Keys must match the path
    // exactly, including the slash at the end. Listing a path here is what makes HandleRequest
    // demand a POST and a signed-in account for it. The empty defaults are not sent, as
    // HandleCoinsRequest answers both of those paths itself.
    static const std::map<std::string, std::string> calls = {
        {"ignition/reviewinformation/", R"({"is_under_review":false,"review_version":""})"},
        {"ignition/registerreviewuser/", "{}"},
        {"ignition/gamemaintenance/", R"({"is_game_maintenance":false,"content":""})"},
        {"ignition/openbrowser/", R"({"is_ban":false,"ban_number":0,"is_open_browser":false})"},
        {"ignition/displaytitle/", R"({"is_display_title":true})"},
        {"terms/display/", R"({"is_terms_display":false,"version_number":1})"},
        {"terms/agree/", "{}"},
        {"ignition/shopmaintenance/", R"({"is_shop_maintenance":false})"},
        {"utility/getcoin_detail/", ""}, // see HandleCoinsRequest
        {"utility/get_coin_change_prospect_use/", ""},
        {"utility/topic_list/", "[]"},
        {"utility/topic_hiding_register/", "{}"},
        {"comeback/comeback_reward_grant/", R"({"target_flg":false,"elapsed_days":0,"topic_id":0})"},
        {"gacha/get_remain_free/", R"({"gacha_number":0})"},
        {"gacha/", "[]"},
        {"gacha/detail/", "{}"},
        {"group_gacha/list_step_up_gacha/", "[]"},
        {"group_gacha/detail_step_up_gacha/", "{}"},
        {"product/", "[]"},
        {"open_browser/get_parameters/", R"({"parameter":"","expires_at":""})"},
        {"no_restriction/get_user_serviceid/", R"({"region_code":"jp"})"},
    };
    return calls;
}

// A page for the client. After a login at shop/login/, the parameter `redirect_page` selects the page with this
// `shopPage`.
struct WebPage {
    // The path is compared with that of the request after HandleRequest has added any
    // information_id to it; that is why the detail pages end in a number without a slash. The
    // other string is compared with the whole value of redirect_page, including its query part.
    const char *path, *shopPage;
    WebText title, text;
};

// Both strings of an entry should be unique in this list: the search by path stops at the first
// match, while the search by shopPage runs to the end and keeps the last one. Each text is given
// in Japanese and then in English, and may contain HTML tags, since it goes into the page as it
// stands.
constexpr WebPage webPages[] = {
    {"information/app/",
     "/shop_information/",
     {"お知らせ", "News"},
     {"ミナのパンは、朝いちばんがおすすめです。<br>ニルスの新曲はまだ半分。足りない音を探してくれる方は、"
      "古い木の下へ。<br>リーゼの新作ができました。広場のとなりの仕立て屋でどうぞ。<br>霧の夜は、"
      "桟橋のあかりが目じるしです。",
      "Mina's bread is best in the morning.<br>Nils has half of a new song. If you can find the other notes, please "
      "come to the old tree.<br>Lise has sewn new clothes. The tailor's is beside the square.<br>On foggy nights, look "
      "out for the lamp on the pier."}},
    {"information/detail_app/1",
     "/information/detail_app/?information_id=1&is_webview=1",
     {"ピクニックのおすすめ", "Picnics"},
     {"湖のほとりで、ミナのパンとお茶をどうぞ。かごは返さなくてだいじょうぶです。"
      "<h2>かごの中身</h2>はちみつパン 5個：HPを150回復<br>木いちごのパイ 3個：HPを300回復<br>ミントのお茶 "
      "3杯：みんなのHPを3割回復"
      "<h2>おすすめの場所</h2>ブライトミアの桟橋のそばの草地。草原の風車の下も、風が気持ちいいです。"
      "<h2>使い方</h2>買うと、すぐにバッグに入ります。おなかがすいたら、バッグから選んでください。",
      "Mina's bread and tea, best at the lake. You may keep the basket."
      "<h2>What is in it</h2>5 honey breads: 150 HP each<br>3 berry pies: 300 HP each<br>3 cups of mint tea: 30% of "
      "everybody's HP"
      "<h2>Where to go</h2>The grass beside the pier of Brightmere, or the meadow below the windmill, for a little "
      "wind."
      "<h2>How to use it</h2>It is in your bag as soon as you have bought it. Choose it there when you are hungry."}},
    {"information/detail_app/721",
     "/information/detail_app/?information_id=721&is_webview=1",
     {"ちょうちん道", "The lantern walk"},
     {"森の小道から、ちょうちんが消えています。ちょうちんどろぼうは三組。みんなつかまえればクリアです。"
      "<br>4人までで行けます。ひとりなら、相棒が一緒です。",
      "Lanterns keep vanishing from the forest path. There are three gangs of thieves: catch them all.<br>Up to four "
      "can go. If you are alone, your partner comes along."}},
    {"information/detail_app/722",
     "/information/detail_app/?information_id=722&is_webview=1",
     {"ロックじいのお茶会", "Old Quartz's tea party"},
     {"ロックじいは、洞くつのまんなかで待っています。お茶のまえに、ひと勝負。強いので、薬を忘れずに。<br>招待状は、"
      "ちょうちん道でもらえます。",
      "Old Quartz waits in the middle of the cave. He wants a fight before his tea, and he is strong, so take some "
      "salve.<br>The lantern walk brings an invitation."}},
    {"information/detail_app/723",
     "/information/detail_app/?information_id=723&is_webview=1",
     {"ツユモチのピクニック", "The Dewdrops' picnic"},
     {"草原のまんなかで、ツユモチが三匹で踊っています。近づくと戦闘が始まり、勝つとおみやげがもらえます。",
      "Three Dewdrops dance in the middle of the meadow. Walk up to them, win the battle, and take something home."}},
    {"information/detail_app/725",
     "/information/detail_app/?information_id=725&is_webview=1",
     {"おまかせコース", "Wherever the wind blows"},
     {"ちょうちん道か、ツユモチのピクニック。どちらになるかは、行ってのお楽しみ。報酬も、いつもとは違います。",
      "The lantern walk or the Dewdrops' picnic: you find out when you get there. It brings a reward of its own."}},
    {"information/detail_app/727",
     "/information/detail_app/?information_id=727&is_webview=1",
     {"対抗戦", "Contests"},
     {"二組に分かれて、4分間魔物と戦います。光の前で待ち、始まったら入りましょう。強い相手ほど点が高く、"
      "点の多い組の勝ちです。",
      "Two sides fight monsters for four minutes. Wait by the light, and step into it once the contest has begun. "
      "Stronger monsters bring more points, and the side with more points wins."}},
    {"information/detail_app/728",
     "/information/detail_app/?information_id=728&is_webview=1",
     {"三日月リールの遊び方", "Crescent Reels"},
     {"画面をタップするとメダルを10枚入れてレバーを引き、あと3回のタップで、左からリールを止めます。いつ止めても、"
      "結果は変わりません。<br>ベル30枚、メロン50枚、左下のチェリー20枚。リプレイなら、次のゲームは無料です。"
      "<br>ランプが光ったら、ボーナス確定！ 中と右に7がそろえば8ゲーム、BARなら4ゲームのあいだ、"
      "毎回50枚か80枚もらえます。途中で席を立っても、残りのゲームは待っています。",
      "Tap the screen to pay 10 medals and pull the lever, and three times more to stop the reels from the left. "
      "Whenever you stop them, the result is the same.<br>Bells bring 30 medals, melons 50, and a cherry at the "
      "lower left 20. After a replay, the next game is free.<br>When the lamp shines, a bonus is yours: sevens on "
      "the second and third reel begin 8 games, bars 4, and each of them brings 50 or 80 medals. If you get up in "
      "the middle, the remaining games wait for you."}},
    {"outline/rule/app/",
     "/shop_outline/rule/",
     {"利用規約", "Terms of use"},
     {"自由に遊んでください。データはこのコンピューターの外に出ません。",
      "Play as you like. Nothing leaves this computer."}},
    {"outline/privacy/",
     "/shop_outline/privacy/",
     {"プライバシーポリシー", "Privacy policy"},
     {"アカウントもキャラクターも、このコンピューターだけに保存されます。",
      "Accounts and characters are kept on this computer only."}},
    {"contact/",
     "/shop_contact/",
     {"お問い合わせ", "Contact"},
     {"サーバーを動かしている人にご連絡ください。", "Please ask whoever runs this server."}},
    {"game_guide/",
     "/shop_game_guide/",
     {"遊び方", "How to play"},
     {"<h2>歩く</h2>画面をドラッグすると歩きます。名前の見える人に近づいてタップすると、話ができます。"
      "<h2>クエスト</h2>頼まれごとは「クエスト」のボタンに並びます。一つを選んで「進める」と、行き先が地図に出ます。"
      "<h2>戦闘</h2>草原の魔物に近づくと始まります。左下のスキルをタップして使い、ねらう相手もタップで選べます。"
      "金色の輪が出る属性は、よく効きます。"
      "<h2>装備</h2>メニューの「キャラクター」で着がえます。強さは「装備」、姿は「見た目」で決まります。"
      "鍛冶屋のガリックが装備を強化してくれます。"
      "<h2>マウスとキーボード</h2>クリックとドラッグは、タップとスワイプの代わりになります。W・A・S・Dで歩き、"
      "矢印キーで見まわし、ホイールで近づきます。Enterでチャットを書き、Escで戻ります。戦闘では、"
      "Z・X・Cでスキルを使います。どのキーも、メニューの「システム」の「キーボード」で変えられます。"
      "<h2>困ったら</h2>市場のローワンと草原のアルドが、けいこをつけてくれます。「よくある質問」は、"
      "メニューの「システム」にあります。",
      "<h2>Walking</h2>Drag over the screen to walk. Go near somebody with a name, and tap them to talk."
      "<h2>Quests</h2>What people have asked you for is behind the QUESTS button. Follow one, and the map shows "
      "where to go."
      "<h2>Battles</h2>They begin when you come near a monster in the meadow. Tap the skills at the lower left "
      "to use them, and an enemy to aim at it. An element with a golden ring hurts more."
      "<h2>Equipment</h2>In the menu, under Character. Gear makes you strong, and Look changes only how you appear. "
      "Garrick, the smith, enhances equipment."
      "<h2>Mouse and keyboard</h2>Click and drag as you would tap and swipe. Walk with W, A, S and D, turn the camera "
      "with the arrow keys, and zoom with the wheel. Enter opens the chat, and Escape goes back. In a battle, use your "
      "skills with Z, X and C. You can change the keys in the menu, under System, Keyboard."
      "<h2>Help</h2>Rowan at the market and Aldo in the meadow give lessons. If you keep losing battles, take some "
      "salve along, and let Garrick enhance your equipment. If your bag is full, sell what you don't need, or take it "
      "to the warehouse. Gems come from missions, and from the daily login bonus."}},
    {"game_guide/settings/",
     "/shop_game_guide/detail/?game_guide_id=14&is_webview=1",
     {"かんたん設定", "Guided settings"},
     {"左から選ぶと、すぐに試せます。歩いたり、見まわしたりしてみてください。「次へ」で次の設定に進み、"
      "「元に戻す」で選び直せます。どれも、あとからメニューの「システム」で変えられます。",
      "Choose on the left, and try it at once: walk, and look around. Next leads to the next setting, and Undo takes "
      "back what you have chosen. You can change all of them later, under System in the menu."}},
    {"game_guide/jobs/",
     "/shop_game_guide/detail/?game_guide_id=15&is_webview=1",
     {"ジョブチェンジ", "Job change"},
     {"ジョブチェンジすると、強さと使えるスキルが変わります。覚えたスキルとジョブごとのレベルは、なくなりません。",
      "Another job changes how strong you are and which skills you can use. What you have learned stays, and so does "
      "the level of each job."}},
    {"game_guide/guilds/",
     "/shop_game_guide/detail/?game_guide_id=22&is_webview=1",
     {"ギルドの仲間募集", "Finding a guild"},
     {"掲示板では、ギルドのリーダーが仲間を募集できます。気になるギルドがあれば、申し込んで返事を待ちましょう。",
      "On notice boards, guild leaders look for members. Apply to a guild that you like, and wait for its answer."}},
    {"game_guide/rooms/",
     "/shop_game_guide/detail/?game_guide_id=24&is_webview=1",
     {"部屋の模様替え", "Furnishing a room"},
     {"右下で家具を選び、床をタップして置きます。置いたものをタップすると、動かしたり、しまったりできます。"
      "左のつまみで高さが変わります。終わる前に、保存をお忘れなく。",
      "Choose a piece at the lower right, and tap the floor to place it. Tap what stands there to move it or to put "
      "it away. The slider on the left changes the height. Don't forget to save before you leave."}},
    {"faq/",
     "/shop_faq/",
     {"よくある質問", "Common questions"},
     {"<h2>次はどこへ行けばいいですか？</h2>「クエスト」のボタンを押し、一つ選んで「進める」。行き先が地図に出ます。"
      "「オート移動」を押すと、そこまで自動で歩きます。"
      "<h2>戦闘に勝てません。</h2>薬を持っていき、鍛冶屋のガリックに装備を強化してもらいましょう。"
      "<h2>ジェムはどうすればもらえますか？</h2>ミッションと、毎日のログインボーナスでもらえます。"
      "<h2>バッグがいっぱいです。</h2>いらないものは売るか、倉庫に預けてください。"
      "「ショップ」でバッグを広げることもできます。"
      "<h2>カメラのボタンはどこですか？</h2>チャットを閉じると出ます。チャットは、右上の矢印を何度か押すと閉じます。"
      "<h2>ひとりで遊べますか？</h2>はい。「システム」の「ひとりで・みんなで」で、いつでも変えられます。"
      "<h2>動きが重いです。</h2>「システム」の「画面」で、解像度を下げるか、影を減らしてください。",
      "<h2>Where do I go next?</h2>Tap QUESTS, and follow one. The map shows where to go, and AUTO RUN takes you "
      "there."
      "<h2>I keep losing battles. What helps?</h2>Take some salve along, and let Garrick, the smith, enhance your "
      "equipment."
      "<h2>How do I get gems?</h2>From missions, and from the daily login bonus."
      "<h2>My bag is full. What now?</h2>Sell what you don't need, or take it to the warehouse. The shop sells more "
      "bag slots, too."
      "<h2>Where is the camera button?</h2>It appears once the chat is closed. Tap the arrow at the chat's upper right "
      "until it closes."
      "<h2>Can I play alone?</h2>Yes. Choose Alone or together under System, whenever you like."
      "<h2>The game doesn't run smoothly. What can I do?</h2>Choose a lower resolution and fewer shadows under "
      "System, Graphics."}},
    {"app/brightmere",
     "/shop_live/app/",
     {"ライブ配信", "Live streaming"},
     {"いま配信している人はいません。", "Nobody is broadcasting at the moment."}},
    {"broadcast/live",
     "/shop_live/broadcast/",
     {"ライブ配信", "Live streaming"},
     {"このコンピューターには配信サービスがありません。", "There is no streaming service on this computer."}},
    {"enquete/",
     "/shop_enquete/input/",
     {"アンケート", "Survey"},
     {"いまはアンケートを行っていません。", "There is no survey at the moment."}},
};

} // namespace

// Builds a complete HTML document around the content, with the title both in the head and as the
// heading. Neither argument is escaped: the texts above rely on this for their line breaks and
// headings, so a caller with plain text must escape special characters first. The style for table
// cells puts the last cell of a row on the right, for content with tables.
std::string MakeWebPage(std::string_view title, std::string_view content) {
    return std::string(
               "<!doctype html><html><head><meta charset='utf-8'><meta name='viewport' "
               "content='width=device-width'><title>")
        .append(title)
        .append(
            "</title><style>body{margin:0;padding:1em;background:#faf2de;color:#1c2f52;font:14px/1.8 \"Noto Sans CJK "
            "JP\",sans-serif}"
            "h1{margin:0 0 .6em;font-size:1.3em;border-bottom:2px solid #c79a4a}h2{margin:.8em 0 0;font-size:1em}"
            "td{padding:0 1em 0 0}td:last-child{text-align:right}</style></head><body><h1>")
        .append(title)
        .append("</h1>")
        .append(content)
        .append("</body></html>");
}

// Both fields must be present, and the token must belong to the account named by the id; a valid
// token with another account's id fails. The two checks against end() have to stay in front, as
// the last condition dereferences both iterators. HandleRequest relies on a true result when it
// reads torvane_id with at(), which would throw if the field were missing.
bool WebService::IsSignedIn(const HttpQuery& query) const {
    const auto id = query.form.find("torvane_id"), token = query.form.find("torvane_token");
    return id != query.form.end() && token != query.form.end() && _accounts.FindAccount(token->second) == id->second;
}

// All coins are free ones, as none can be bought here.
std::optional<std::string> WebService::HandleCoinsRequest(const HttpQuery& query) const {
    const bool isForecast = query.path == "utility/get_coin_change_prospect_use/";
    if (!isForecast && query.path != "utility/getcoin_detail/")
        return {};
    // Without a callback, the balance is 0. The 32-bit count is widened here, so that subtracting
    // two 32-bit prices below can't overflow.
    const std::int64_t coins = _countCoins ? _countCoins(query.form.at("torvane_id")) : 0;
    // The whole balance is reported as free: 250 coins give coin 250, free_coin 250 and paid_coin
    // 0.
    if (!isForecast)
        return "{\"coin\":" + std::to_string(coins) + ",\"free_coin\":" + std::to_string(coins) + ",\"paid_coin\":0}";
    // Reads a price from the form, with 0 for a missing field. On an error, from_chars leaves the
    // variable untouched, so text that is no number, or a number beyond 32 bits, also counts as 0.
    // Parsing stops at the first character that doesn't fit: 12abc gives 12.
    const auto getPrice = [&](const char* field) {
        std::int32_t price = 0;
        if (const auto found = query.form.find(field); found != query.form.end())
            std::from_chars(found->second.data(), found->second.data() + found->second.size(), price);
        return std::int64_t{price};
    };
    // The prices coin_use and coin_use_free are taken from the balance, and coin_use_paid from a
    // paid balance of 0. With 100 coins and prices of 30, 20 and 5, the reply has 50 after free
    // and -5 after paid. The results aren't limited to 0, so a price above the balance shows up as
    // a negative number.
    return "{\"coin_after_free\":" + std::to_string(coins - getPrice("coin_use") - getPrice("coin_use_free")) +
           ",\"coin_after_paid\":" + std::to_string(-getPrice("coin_use_paid")) + "}";
}

// Takes the query by value because its path and form are changed below. Paths in the call table
// end in the first block, which returns in each of its branches; the others go on to the pages.
std::optional<HttpResponse> WebService::HandleRequest(HttpQuery query) const {
    // Removing the prefix first lets the tables, the overrides and the game server work with one
    // path for both languages; the language survives only as a form field. It replaces a language
    // that the client sent itself.
    if (query.path.starts_with(englishSite)) {
        query.path.erase(0, englishSite.size());
        query.form.insert_or_assign("language", "en");
    }
    if (const auto call = GetWebCalls().find(query.path); call != GetWebCalls().end()) {
        if (query.method != "POST")
            return HttpResponse{405};
        if (!IsSignedIn(query))
            return HttpResponse{401};
        // This comes before the lookup in replies, so an override for this path takes effect only
        // for requests that aren't in English.
        if (query.path == "no_restriction/get_user_serviceid/" && WebText::IsEnglish(query.form))
            return HttpResponse{200, R"({"region_code":"en"})"};
        // An override also takes the place of the coin count and of the game server's answer. It
        // is found only for paths in the call table, since the lookup is inside this block.
        const auto reply = replies.find(query.path);
        if (reply != replies.end())
            return HttpResponse{200, reply->second};
        if (std::optional<std::string> coins = HandleCoinsRequest(query))
            return HttpResponse{200, *std::move(coins)};
        // The callback may be unset, or decline the path by returning nothing; in both cases the
        // default from the table is sent. Reading the id with at() is possible because IsSignedIn
        // has found the field.
        const auto game =
            _queryGameServer ? _queryGameServer(query.path, query.form.at("torvane_id"), query.form) : std::nullopt;
        return HttpResponse{200, game.value_or(call->second)};
    }
    // Asked before the list of pages, so the game server's version of a page takes precedence over
    // one listed there. Unlike calls, pages are served for any method.
    if (_queryGameServer) // public pages, which need no account
        if (auto page = _queryGameServer(query.path, "", query.form))
            return HttpResponse{200, *std::move(page)};
    // After a login, the shop requests a page by its name.
    std::string path = query.path;
    if (path == "shop/login/") {
        if (!IsSignedIn(query))
            return HttpResponse{401};
        const auto wanted = query.form.find("redirect_page");
        // The news page is the default if redirect_page is missing or unknown. Otherwise, the loop
        // below translates it: /shop_faq/ leads to faq/, which the search at the end then finds.
        path = "information/app/";
        for (const WebPage& page : webPages)
            if (wanted != query.form.end() && wanted->second == page.shopPage)
                path = page.path;
    } else if (const auto number = query.form.find("information_id"); number != query.form.end()) {
        // Detail pages are listed with their number as part of the path: information/detail_app/
        // with information_id 721 becomes information/detail_app/721. After a login this step is
        // skipped, because the translated path already contains the number.
        path += number->second;
    }
    for (const WebPage& page : webPages)
        if (path == page.path)
            return HttpResponse{200, MakeWebPage(page.title.Get(query.form), page.text.Get(query.form))};
    return {};
}

} // namespace server
