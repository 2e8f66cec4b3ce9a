# Refuses an include from a higher room. The rooms of the game build on each other, from the ground up. For the
# engine, the rules and the server, all of them are higher.
BEGIN {
    for (i = split("phone ui server anim stage screens debug app backend device", rooms); i; --i) floor[rooms[i]] = i
}
function roomOf(file) {
    split(file, path, "/")
    return path[path[1] == "game" ? 2 : 1]
}
FNR == 1 {
    here = roomOf(FILENAME)
    isGame = FILENAME ~ /^game/
}
/^#include "(game|backend|device)\// {
    gsub(/"/, "")
    room = roomOf($2)
    if (room == here || (isGame && floor[room] <= floor[here])) next
    print FILENAME ":" FNR ": error: " $2 " lies above " here " (docs/architecture.md)"
    refused = 1
}
END { exit refused }
