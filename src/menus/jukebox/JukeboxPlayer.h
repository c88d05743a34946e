#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace game {

class IResource;
class LegacyUIConnectingIcon;
struct JukeboxData;

// Plays songs one after the other: what was chosen, or all of them in any
// order. A song begins once the one before has faded out, so only the last wish
// counts until then. Songs load while the one before them plays, and an icon is
// shown for those that still do after that.
class JukeboxPlayer {
public:
    explicit JukeboxPlayer(LegacyUIConnectingIcon& loadingIcon) : _loadingIcon(loadingIcon) {}
    ~JukeboxPlayer();
    JukeboxPlayer(const JukeboxPlayer&) = delete;

    void Update();                                          // once a frame
    std::int32_t GetPlayingCueId() const;                   // also one that is about to play; 0 for none
    void PlayOrStop(std::int32_t cueId);                    // stops the song if it is the one that plays
    void PlayRandom(std::vector<const JukeboxData*> songs); // goes on until something else is chosen

private:
    void FadeOut();
    void PlayNext();
    void Shuffle();
    void UpdateLoadingIcon(float time);

    LegacyUIConnectingIcon& _loadingIcon;
    std::int32_t _playingCueId = 0, _playingSoundId = 0;
    bool _isStopping = false;
    std::optional<std::int32_t> _nextCueId; // the song that follows; 0 for silence
    std::vector<const JukeboxData*> _randomSongs,
        _randomPlayList; // all of the chosen songs, and those that are still to come in this round
    std::shared_ptr<IResource> _playingSound, _preloadingSound; // null for none
    float _checkTime = 0, _loadingIconDelay = 0;
    bool _isLoadingIconShown = false;
};

} // namespace game
