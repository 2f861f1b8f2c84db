/*
 * Fills one row for a member, both in the member panel and at the top of the dialog that manages
 * him. Load decides which marks and buttons show and stores the member and the action. The click
 * handlers are attached once in OnWake and read those stored values, so a row that is filled again
 * acts on its newest member.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A member of the player's guild.</summary>
public sealed class NewUnionMemberItem : Component
{
    const int Member = 2;

    public Image ground = null!, rankIcon = null!;
    public Sprite ownGround = null!, otherGround = null!;
    public PositionBadge position = null!;
    public Label rankNumber = null!, lastTime = null!;
    public SceneObject onlineTip = null!, timeTip = null!, ownTip = null!;
    public Button infoBT = null!, controllBT = null!;

    Action<Hashtable>? manage;

    Hashtable userData = [];

    /// <param name="status">Says when he was last here; null for a resident.</param>
    /// <param name="viewer">The player's own position. One manages only those below.</param>
    /// <param name="manage">What the button does.</param>
    public void Load(Hashtable member, Hashtable? status, int viewer, Action<Hashtable> manage)
    {
        (userData, this.manage) = (member, manage);
        var (points, own, rank) = (member.GetVal("weiwang", 0), member.GetVal("id", 0) == Player.userId, member.GetVal("position", Member));
        ground.Sprite = own ? ownGround : otherGround;
        Get<PersonView>()!.Load(member);
        position.Load(rank);
        rankNumber.Text = RankNumberOrStarLevelShow.Text(points);
        rankIcon.Sprite = ZResTool.GetRankIcon(points);
        ownTip.Active = own;
        // Residents stay in their own guilds.
        var canLeave = !(ResidentMark.IsGuildOfResidents(Player.unionId) && ResidentMark.IsResident(member.GetVal("id", 0)));
        // A lower number is a higher rank. An officer (1) gets the button for a member (2) but not
        // for another officer (1), the leader (0) gets it for both, and a plain member gets it for
        // nobody.
        controllBT.Object.Active = !own && viewer < Member && viewer < rank && canLeave;
        // The player's own row counts as online whatever the stored value says.
        onlineTip.Active = own || member.GetVal("is_online", 0) != Friendship.Offline;
        // The time needs a status, which the managing dialog doesn't pass, so it stays hidden
        // there. A row used again may still hold an older text, which this hides as well.
        timeTip.Active = !onlineTip.Active && status is not null;
        if (status is not null) lastTime.Text = GamePara.GetOfflineHowLongStr(status.GetVal<DateTime>("lastlogout"));
    }

    protected override void OnWake()
    {
        infoBT.Clicked += () => Ui.NewUserInfoDialog(userData.GetVal("id", 0));
        controllBT.Clicked += () => manage?.Invoke(userData);
    }
}
