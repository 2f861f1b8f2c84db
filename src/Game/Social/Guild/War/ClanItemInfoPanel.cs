using System.Collections;
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Who defends a castle of the guilds' war; beside an enemy's, what the player would attack with.</summary>
public sealed class ClanItemInfoPanel : OnceDialog, IRenewed
{
    const int Width = 1068, OwnWidth = 606;

    static readonly string[] attacks = ["今天的进攻用完了", "还可以进攻一次", "还可以进攻两次", "还可以进攻三次"];

    public ClanPanelInfo myInfo = null!, otherInfo = null!;
    public Button fightBt = null!;
    public Label title = null!, rankNumber = null!, attacksLeft = null!;
    public UiRect frame = null!;

    /// <summary>The way into the fight, and the points of one's own castle in its place.</summary>
    public SceneObject down = null!, rank = null!, versus = null!;
    public SceneObject[] starsLeft = [];

    int clanId, star;

    /// <param name="serverData">The defender.</param>
    /// <param name="clientData">The castle's row on the map.</param>
    public void Open(Hashtable? serverData, Hashtable? clientData, bool isMyClan)
    {
        if (serverData is null || clientData is null)
        {
            Log.Error($"数据为空 {HashtableTool.ToJson(serverData, 0)} {HashtableTool.ToJson(clientData, 0)}");
            Object.Destroy();
            return;
        }
        FadeIn();
        (clanId, star) = (clientData.GetVal("id", 0), clientData.GetVal("star", 0));
        title.Text = isMyClan ? "友方阵容" : "敌方阵容";
        frame.SizeDelta = new Vector2(isMyClan ? OwnWidth : Width, frame.SizeDelta.Y);
        myInfo.Object.Active = versus.Active = down.Active = !isMyClan;
        rank.Active = isMyClan;
        if (!isMyClan) myInfo.LoadSelfInfo();
        otherInfo.LoadEnemyInfo(serverData, clanId, isMyClan ? ClanPanelInfoPos.Center : ClanPanelInfoPos.Right);
        rankNumber.Text = serverData.GetVal("weiwang", "");
        foreach (var (i, left) in starsLeft.Index()) left.Active = i < star;
        var count = Player.GetUnionWarInfo(canNull: true).GetVal("count", 0);
        attacksLeft.Text = attacks[Math.Clamp(count, 0, attacks.Length - 1)];
        fightBt.Interactable = count > 0;
    }

    public void Renew()
    {
        if (!GamePara.UnionWarIsStart()) Close();
    }

    protected override void OnWake()
    {
        base.OnWake();
        fightBt.Clicked += ClickFight;
        OnClose += static () => ClanWarWidget.selectItemId = null;
        myInfo.ClickEvent += Leave;
    }

    /// <summary>The line-up opens again when the player is back from changing his own.</summary>
    void Leave()
    {
        var place = ClanWarWidget.selectItemId;
        Close();
        ClanWarWidget.selectItemId = place;
    }

    void ClickFight()
    {
        ZSoundTool.PlaySound("Panel_Close");
        ZServer.instance?.Call("ClanFight", (code, fight) =>
        {
            if (code != 0) return;
            this.Live()?.Object.Destroy();
            ClanWarWidget.lastStar = star;
            LoadingConfig.UnionWar((Hashtable)fight!);
        }, clanId);
    }
}
