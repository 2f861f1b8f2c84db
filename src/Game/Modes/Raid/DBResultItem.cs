using System.Collections;

namespace Keepfall.Game;

public sealed class DBResultItem : Component
{
    public Image img_leader = null!, img_head = null!;
    public Label text_harm = null!, text_time = null!;

    public void Load(Hashtable score, bool isLeader)
    {
        var seconds = score.GetVal("fight_time", 0);
        img_head.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.playerhead, GamePara.GetHead(score.GetVal("roleid", 0)));
        img_leader.Object.Active = isLeader;
        text_harm.Text = $"{score.GetVal("score", 0)}";
        text_time.Text = $"{seconds / 60:00}:{seconds % 60:00}";
    }
}
