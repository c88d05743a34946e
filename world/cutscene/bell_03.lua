-- End of the quest BellInTheWood: the player reports to Tobin, while the bell rings on the lake.
local tobin, finn, ring = 3, 4, 5
local bell = 3015 -- the ID of its sound

function CutsceneOnStart()
    begin(VILLAGE)
    bring_player(1.5, 19.6, 40)
    bring(tobin, TOBIN, 2.6, 20.9, -140)
    bring(finn, FINN, 1.5, 21.3, 180)
    bring_lamp()
    light_lamp(true)
    load_faces(tobin, finn)
    CutsceneLoadEffect(ring, "event_bell_1")
    CutsceneCharaSetPosition(ring, 5, 0.8, 34)
    CutsceneLoadSE(bell)
    await_all()
    place_camera(4.6, 1.8, 16.4, 2.05, 0.95, 20.3)
    CutsceneFadeIn(0.6)
    say(tobin, TOBIN, 1, GLAD)
    face(finn, 1.9)
    say(finn, FINN, 2, GLAD)
    face(tobin, 2)
    say(tobin, TOBIN, 3)
    CutsceneHideMessageWindow()
    place_camera(0.4, 2.6, 15.5, 3.2, 1.4, 26) -- looks across the pier to the lake
    move_camera(7, 0.8, 2.4, 16.6, 3.4, 1.4, 26)
    CutscenePlaySE(bell)
    CutsceneEffectPlay(ring)
    CutsceneShowQuestTitle(1002, 1)
    finish()
end
