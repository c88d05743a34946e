-- A quarrel is heard in the wood, and somebody ought to see to it.
function CutsceneOnStart()
    pause_in_forest(10154) -- ponders
end
