# Refuses an include from a higher room: the rooms of the game build on each other, from the ground up.
BEGIN {
    for (i = split("phone ui server anim stage screens debug app backend device", rooms); i; --i) floor[rooms[i]] = i
}
FNR == 1 { file = FILENAME; sub(/^\./, "game", file); split(file, path, "/"); here = path[2] }
/^#include "(game\/[a-z]+|backend|device)\// {
    room = $2
    gsub(/^"(game\/)?|\/.*/, "", room)
    if (floor[room] <= floor[here]) next
    print file ":" FNR ": error: " room " lies above " here " (docs/architecture.md)"
    refused = 1
}
END { exit refused }
