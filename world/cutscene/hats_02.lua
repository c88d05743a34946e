-- The wood is quiet again.
function CutsceneOnStart()
    pause_in_forest(10156, true) -- stretches
end
