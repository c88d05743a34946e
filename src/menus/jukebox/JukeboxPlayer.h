#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace game {

class IResource;
class LegacyUIConnectingIcon;
struct JukeboxData;

// Plays songs in sequence: a selected one, or all of them shuffled. A song starts after the previous one has faded out.
// Until then, only the latest selection counts. The next song is preloaded during the current one, and a loading icon
// is shown if that takes longer.
class JukeboxPlayer {
public:
    explicit JukeboxPlayer(LegacyUIConnectingIcon& loadingIcon) : _loadingIcon(loadingIcon) {}
    ~JukeboxPlayer();
    JukeboxPlayer(const JukeboxPlayer&) = delete;

    void Update();                                          // call once per frame
    std::int32_t GetPlayingCueId() const;                   // including one that is about to start; 0 for none
    void PlayOrStop(std::int32_t cueId);                    // stops the song if it is playing
    void PlayRandom(std::vector<const JukeboxData*> songs); // shuffles and repeats the songs until PlayOrStop is called

private:
    void FadeOut();
    void PlayNext();
    void Shuffle();
    void UpdateLoadingIcon(float time);

    LegacyUIConnectingIcon& _loadingIcon;
    std::int32_t _playingCueId = 0, _playingSoundId = 0;
    bool _isStopping = false;
    std::optional<std::int32_t> _nextCueId; // the next song; 0 or empty: playback ends after the current one
    // All selected songs, and those remaining in this round.
    std::vector<const JukeboxData*> _randomSongs, _randomPlayList;
    std::shared_ptr<IResource> _playingSound, _preloadingSound; // null if there is none
    float _checkTime = 0, _loadingIconDelay = 0;
    bool _isLoadingIconShown = false;
};

} // namespace game
