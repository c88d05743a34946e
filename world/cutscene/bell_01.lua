-- Start of the quest BellInTheWood: the fisherman Tobin tells the player about a bell.
local tobin = 3

function CutsceneOnStart()
    begin(VILLAGE)
    bring_player(1.5, 19.6, 40)
    bring(tobin, TOBIN, 2.6, 20.9, -140)
    bring_lamp()
    light_lamp(true)
    load_faces(tobin)
    await_all()
    place_camera(4.6, 1.8, 16.4, 2.05, 0.95, 20.3)
    CutsceneFadeIn(0.6)
    say(tobin, TOBIN, 1)
    face(tobin, 2)
    say(tobin, TOBIN, 2, GLAD)
    CutsceneHideMessageWindow()

    -- The stones in the forest, where the bell rings
    CutsceneFadeOut(0.4, 0, 0, 0, 255)
    CutsceneWait(0.5)
    CutsceneMapChange(FOREST)
    place_camera(8.5, 2.6, -13.5, 13.6, 1.5, -18)
    move_camera(6, 9.3, 2.4, -14.2, 13.6, 1.5, -18)
    CutsceneFadeIn(0.6)
    CutsceneShowQuestTitle(1002, 0)
    finish()
end
