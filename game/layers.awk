# Refuses an include from a higher layer. The game's layers build on each other, from the bottom up. For the
# engine, the rules and the server, all of them are higher.
BEGIN {
    for (i = split("phone ui server anim stage screens debug app backend device", layers); i; --i) height[layers[i]] = i
}
function layerOf(file) {
    split(file, path, "/")
    return path[path[1] == "game" ? 2 : 1]
}
FNR == 1 {
    here = layerOf(FILENAME)
    isGame = FILENAME ~ /^game/
}
/^#include "(game|backend|device)\// {
    gsub(/"/, "")
    layer = layerOf($2)
    if (layer == here || (isGame && height[layer] <= height[here])) next
    print FILENAME ":" FNR ": error: " $2 " lies above " here " (docs/architecture.md)"
    refused = 1
}
END { exit refused }
