using System.Collections;

namespace Keepfall.Game;

/// <summary>A member of any guild, in a narrow list.</summary>
public sealed class NewMemTemp : TempBase
{
    public PositionBadge position = null!;
    public Label points = null!;
    public Image rankIcon = null!;
    public Button bg = null!;

    /// <summary>A dot for who is online; for others how long they have been away.</summary>
    public SceneObject isOnLine = null!;
    public Label OfflineTimeText = null!;

    /// <summary>The mark on the player's own row.</summary>
    public SceneObject my = null!;

    Hashtable data = [];

    public override void Load(object obj)
    {
        data = (Hashtable)obj;
        Get<PersonView>()!.Load(data);
        position.Load(data.GetVal("position", 2));
        var score = data.GetVal("weiwang", 0);
        points.Text = RankNumberOrStarLevelShow.Text(score);
        rankIcon.Sprite = ZResTool.GetRankIcon(score);
        isOnLine.Active = data.GetVal("is_online", 0) != Friendship.Offline;
        var now = GamePara.GetServerTime();
        OfflineTimeText.Text = isOnLine.Active ? "在线" : FriendTemp.OutlineTime((long)(now - data.GetVal("lastlogout", now)).TotalSeconds);
        my.Active = data.GetVal("id", 0) == ZUserData.instance?.userId;
    }

    protected override void OnWake() => bg.Clicked += () => ZUITool.instance!.NewUserInfoDialog(data.GetVal("id", 0));
}
