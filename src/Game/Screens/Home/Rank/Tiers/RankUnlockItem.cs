using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The banner of a tier on the wall. A click shows what the tier unlocks.</summary>
public sealed class RankUnlockItem : Component
{
    public Image rankIcon = null!;
    public Label nameText = null!, rankNumberText = null!;

    /// <summary>Over the banner and plate of a tier that is reached, and of one that lies ahead.</summary>
    public SceneObject reached = null!, ahead = null!;

    /// <summary>On tiers that unlock something.</summary>
    public SceneObject hint = null!;

    public int rankNumber { get; private set; }

    /// <param name="points">Where the tier begins.</param>
    public void Load(int points)
    {
        rankNumber = points;
        rankIcon.Sprite = ZResTool.GetRankIcon(points);
        MWCupAward.ShowRankName(nameText, points);
        rankNumberText.Text = points.ToString();
        hint.Active = UnlockInfo.IdsOf(GamePara.duanweiunlock.GetValueOrDefault(points)).Length > 0;
    }

    public void ShowStatus()
    {
        reached.Active = Player.GetMaxWeiWang() >= rankNumber;
        ahead.Active = !reached.Active;
        rankIcon.Material = reached.Active ? null : Material.Grey;
    }

    public void ShowUnlocks()
    {
        if (hint.Active) RAWidget.instance!.ShowUnlocks(this);
        else Ui.ShowMessage("该段位没有新技能或战塔组件");
    }
}
