/*
 * Fills one player's row of the raid's result from a score table, in which missing numbers read as
 * 0; DBResultPanel says which row is the leader's.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>What one of the two has done in a raid.</summary>
public sealed class DBResultItem : Component
{
    public Image ground = null!, img_leader = null!, img_head = null!;
    public Label playerName = null!, text_harm = null!, text_time = null!;

    /// <summary>Marks the player's own row.</summary>
    public Sprite ownGround = null!;

    public void Load(Hashtable score, bool isLeader)
    {
        var seconds = score.GetVal("fight_time", 0);
        img_head.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.playerhead, GamePara.GetHead(score.GetVal("roleid", 0)));
        img_leader.Object.Active = isLeader;
        playerName.Text = score.GetVal("name", "");
        if (score.GetVal("userid", 0) == ZUserData.instance?.userId) ground.Sprite = ownGround;
        text_harm.Text = $"{score.GetVal("score", 0)}";
        // Minutes don't roll over into hours: 125 seconds show as 02:05, and 3725 as 62:05.
        text_time.Text = $"{seconds / 60:00}:{seconds % 60:00}";
    }
}
