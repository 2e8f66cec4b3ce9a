# Makes Texts.h.new and Texts.cpp in `folder` from the rows of texts.tsv. The header, which everything
# includes, has only the names and what they are for, so that changing a text doesn't change it.
BEGIN {
    FS = "\t"
    header = folder "/Texts.h.new"
    source = folder "/Texts.cpp"
    print "#pragma once\n\n// Made from texts.tsv: every text of the game, in the player's language.\n" \
          "namespace kirzo {\n\nvoid initTextManager(int language);    // 1 Japanese, else English\n" > header
    print "#include \"game/phone/Texts.h\"\n\nnamespace kirzo {\n" > source
}
NR > 1 {
    print "extern const char* " $1 ";    // " $4 > header
    gsub(/"/, "\\\"")
    print "const char* " $1 ";    // " $2 > source
    rows = rows "    {&" $1 ", \"" $2 "\", \"" $3 "\"},\n"
}
END {
    print "\n}" > header
    print "\nstatic const struct {\n    const char** text;\n    const char *english, *japanese;\n} rows[] = {\n" rows "};\n\n" \
          "void initTextManager(int language) {\n" \
          "    for (const auto& row : rows) *row.text = language == 1 ? row.japanese : row.english;\n}\n\n}" > source
}
