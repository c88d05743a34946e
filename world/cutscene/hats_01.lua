-- Start of a hunt in the forest.
function CutsceneOnStart()
    pause_in_forest(10154) -- the player ponders
end
