#pragma once

#include "game/screens/social/RankingRows.h"

namespace kirzo {

class ZTMenuItemSprite;

// A row of the home screen's rankings: the face, name, place and score, and the reward for the place. Derived
// classes choose the colour and the buttons, depending on whose row it is.
class RankingTableCell : public TableViewCell {
public:
    static Ptr<Sprite> createLeaderFaceIcon(int hero, int type);    // a shadow for an unknown hero

protected:
    struct Paper {
        const char *plate, *ground;    // the ground shows through the plate's window, behind the face
    };
    explicit RankingTableCell(const Paper& paper);
    RankingTableCell(const Paper& paper, const RankingCellData& row);
    RankingTableCell(const Paper& paper, const WorldRankingData& row, const Ptr<RankingRows>& rows);

    void addFace(const Ptr<Sprite>& face);
    void addName(const std::string& name);
    ZTMenuItemSprite* addRowButton(const char* picture, Point place, const Callback& callback);

    void showProfileButton(bool shows);    // for as long as the home screen is open

private:
    void addPlace(int grade, int score);
    void addReward(int presentKind, int count);
    void pushProfileBtn();
    void recvGetProfileSuccess(Dictionary* reply);

    std::string memberNo;
    // Only set in the world war; this week's ranking has no profiles.
    Ptr<RankingRows> rows;
    ZTMenuItemSprite* profileButton = nullptr;
};

}
