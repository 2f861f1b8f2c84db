/*
 * Opens the bar for a player with sample amounts, and offers methods that switch what it shows.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Gives the studio's bar a player who owns something.</summary>
public sealed class TopBarSample : Component
{
    public CastleChallengeTopUI bar = null!;

    public void Open() => bar.Load(SystemType.战塔大作战);

    public void Ticket() => bar.LoadTicket(UserDataFieldType.金币技能寻宝券);

    public void Money() => bar.SetCoinAndGemShow(!bar.showCoinAndGem);

    protected override void OnStart()
    {
        OwnTables.Load();
        // Uses the existing player if there is one. User data and exploration energy are filled in
        // only where they are null, while the castle challenge's energy is set each time.
        var player = ZUserData.instance ?? Object.Add<ZUserData>();
        if (player.userInfo is null) player.SetUser(new Hashtable { ["coin"] = 52480, ["gem"] = 1860, ["rmb_ticket"] = 320 });
        player.exploreTiLi ??= new() { ["tili"] = 17, ["left_time"] = 300, ["update_time"] = GamePara.GetServerTime() };
        (player.CastleChallageEnegy, player.CastleChallageEnegySeconds) = (4, 100);
        bar.BackCallBack = () => ZUITool.instance!.ShowMessage("返回主界面");
        Open();
    }
}
