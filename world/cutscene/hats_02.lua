-- End of a hunt in the forest.
function CutsceneOnStart()
    pause_in_forest(10156, true) -- the player stretches
end
