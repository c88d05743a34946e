-- Start of the quest SongOfTheCrystals: Orla recognises a tune from the cave.
local orla = 3
local chime = 3015

function CutsceneOnStart()
    begin(VILLAGE)
    bring_player(2.5, 8.4, 70)
    bring(orla, ORLA, 4.2, 9, -140)
    load_faces(orla)
    CutsceneLoadSE(chime)
    await_all()
    place_camera(1.3, 1.5, 6.9, 4, 0.85, 8.8)
    CutsceneFadeIn(0.6)
    say(orla, ORLA, 1)
    face(orla, 2)
    say(orla, ORLA, 2, GLAD)
    CutsceneHideMessageWindow()

    -- The great crystal in the cave
    CutsceneFadeOut(0.4, 0, 0, 0, 255)
    CutsceneWait(0.5)
    CutsceneMapChange(CAVE)
    place_camera(-4.5, 2.2, 2, 0, 2.4, -12)
    move_camera(7, -2.2, 2, -1, 0, 2.6, -12)
    CutsceneFadeIn(0.6)
    CutscenePlaySE(chime)
    CutsceneShowQuestTitle(1003, 0)
    finish()
end
