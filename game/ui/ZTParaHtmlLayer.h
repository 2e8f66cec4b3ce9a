#pragma once

#include "game/Engine.h"

namespace kirzo {

// A page of text with tags: <br> <b> <center> <font size=24 color=ff0000> <hr width=400 height=4
// color=000000> <img src="..." width=400 height=200> <a href="..." target="_BLANK"> <app id="...">. Links
// work only if it is three levels below a scroll view, as in a table's cell, and only inside that view.
//
// A tapped link is handed to the callback; its user object is a dictionary with "href" and "isTargetBlank",
// or with "appLinkId".
//
// It is as high as its lines and, unlike other layers, is placed by its anchor: lower left by default.
class ZTParaHtmlLayer : public Layer {
public:
    static Ptr<ZTParaHtmlLayer> create(const std::string& markup, int lineWidth, const Callback& onLink,
                                       int fontSize);
    int getTextWidth() const { return textWidth; }    // of its longest line

    void registerWithTouchDispatcher() override;
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchMoved(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;
    void onTouchCancelled(Touch* touch, TouchEvent* event) override;
    void onExit() override;

private:
    void press(Node* link);
    Ptr<Node> release();    // returns the pressed link, with its colour restored

    int textWidth = 0;
    Callback onLink;
    std::vector<WeakPtr<Node>> links;
    WeakPtr<Node> pressedLink;
    Color3 savedColor;
};

}
