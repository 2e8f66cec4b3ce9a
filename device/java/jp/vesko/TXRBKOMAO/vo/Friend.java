package jp.vesko.TXRBKOMAO.vo;

/** A friend on the messenger, or any player's profile. */
public final class Friend {
    public final long memberNo;
    public final String displayName;
    public final String photoURL;
    public final String mid;

    public Friend(long memberNo, String displayName, String photoURL, String mid) {
        this.memberNo = memberNo;
        this.displayName = displayName;
        this.photoURL = photoURL;
        this.mid = mid;
    }
}
