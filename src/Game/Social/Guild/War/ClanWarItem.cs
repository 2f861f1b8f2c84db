using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A castle on the map of the guilds' war.</summary>
public sealed class ClanWarItem : Component
{
    static readonly Color ownInk = ZMethodTool.RGBToColor(160, 243, 217), enemyInk = ZMethodTool.RGBToColor(243, 180, 160);

    public Button btn_castle = null!;
    public Label text_name = null!, text_cup = null!;
    public Image img_castle = null!, img_labelbg = null!;

    /// <summary>The enemy's, then one's own.</summary>
    public Sprite[] sp_bg = [];

    /// <summary>By <see cref="WarStatus"/>, from the attacked one on.</summary>
    public Sprite[] myCastle = [], otherCastle = [];

    /// <summary>The castle while it is whole.</summary>
    public Skeleton whole = null!;

    /// <summary>The stars that were taken.</summary>
    public SceneObject[] imgs_star = [];

    /// <summary>A fire burns in a damaged castle; swords mean that somebody is fighting there.</summary>
    public SceneObject trans_firePos = null!, swords = null!;
    public SceneObject mark = null!, bestTarget = null!;

    bool isMyCamp;

    public int index { get; private set; }

    public Hashtable data { get; private set; } = [];

    public WarStatus status { get; private set; }

    bool isOtherBattle => data.GetVal("is_battle", 0) == 1;

    /// <param name="castle">Null for a place without a castle.</param>
    /// <param name="index">The number of the place, from 1.</param>
    public void Load(Hashtable? castle, int index, bool isMyCamp)
    {
        Object.Active = castle is not null;
        if (castle is null) return;
        (data, this.index, this.isMyCamp) = (castle, index, isMyCamp);
        var stars = castle.GetVal("star", 0);
        status = stars switch { 1 or 2 => WarStatus.攻打中, 0 => WarStatus.已占领, _ => WarStatus.待攻打 };
        foreach (var (i, star) in imgs_star.Index()) star.Active = i < NFRole.Stars - stars;
        whole.Object.Active = status == WarStatus.待攻打;
        img_castle.Object.Active = status != WarStatus.待攻打;
        if (status != WarStatus.待攻打) img_castle.Sprite = (isMyCamp ? myCastle : otherCastle)[(int)status - 1];
        else
        {
            whole.SkinName = isMyCamp ? "own" : "enemy";
            whole.Play(0, isMyCamp ? "chengbao_lan" : "chengbao_hong", loop: true);
        }
        trans_firePos.Active = status == WarStatus.攻打中;
        swords.Active = isOtherBattle;
        text_name.Text = $"{index}.{castle.GetVal("name", "")}";
        text_name.Color = isMyCamp ? ownInk : enemyInk;
        text_cup.Text = castle.GetVal("weiwang", "");
        mark.Active = ResidentMark.IsResident(castle.GetVal("id", 0));
        img_labelbg.Sprite = sp_bg[isMyCamp ? 1 : 0];
        bestTarget.Active = false;
    }

    public void ClickCastle()
    {
        if (status == WarStatus.已占领) Ui.ShowMessage("城池已被占领");
        else if (isOtherBattle) Ui.ShowMessage("城池正在被攻打");
        else
        {
            ZServer.instance?.Call("ClickClan", (code, answer) =>
            {
                if (code != 0 || !this.IsLive()) return;
                ClanWarWidget.selectItemId = index - 1;
                Ui.Open<ClanItemInfoPanel>()?.Open((Hashtable)answer!, data, isMyCamp);
            }, data.GetVal("id", 0), isMyCamp ? 0 : 1);
        }
    }

    protected override void OnWake() => btn_castle.Clicked += ClickCastle;
}
