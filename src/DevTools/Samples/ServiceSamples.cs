/*
 * Opens dialogs with literal data in place of a server's answer. Each public method is one
 * button's action and hands its values straight to the UI manager, which must already exist.
 * OnStart enters the sample player. The guild dialog also gets nine generated members, which
 * Member turns into records.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows in the studio the dialogs that otherwise need a server's answer.</summary>
public sealed class ServiceSamples : Component
{
    static ZUITool Ui => ZUITool.instance!;

    public void Need(int item) => Ui.OpenNeedItemDialog(item, 0);

    public void Gems() => Ui.OpenMoneySupplyDialog(MoneySupplyType.钻石, 300);

    public void Coins() => Ui.OpenGemBuyCoinDialog(1200);

    public void Rename() => Ui.EditName();

    public void CountDown() => Ui.CreateBossCountDown("首领来袭", 5);

    /// <summary>
    /// The two notices carry different fields: the first has a start time and markup but no "head",
    /// the second a "head" but no start time. Together they exercise both forms.
    /// </summary>
    public void Notices() => Ui.OpenNoticeDialog(
    [
        new()
        {
            ["title"] = "丰收庆典开始了",
            ["startTime"] = GamePara.GetServerTimeTick(),
            ["content"] = "庆典期间登录就送 <image=global.icon-gem height=30/> 60，攻破三座战塔还能得到一只宝箱。<br>祝各位城主墙高塔坚！",
        },
        new() { ["head"] = "维护", ["title"] = "今晚更新", ["content"] = "更新大约需要二十分钟，请提前结束战斗。" },
    ]);

    public void Guild() => Ui.Open<UnionInfoDialog>()?.Open(new()
    {
        ["id"] = 3, ["icon"] = "8", ["name"] = "铁匠公国", ["level"] = 1, ["agree_type"] = 1, ["declaration"] = "一起垒砖，一起守城。",
        ["members"] = SampleRecord.Players(9).ConvertAll(Member),
    }, null);

    protected override void OnStart() => SamplePlayer.Enter();

    /// <summary>
    /// The position follows from the number, capped at 2: number 1 gives 0, number 2 gives 1, and 3
    /// or more give 2. The list thus has one member in each of the first two positions and the rest
    /// share the last.
    /// </summary>
    static Hashtable Member(SampleRecord player) =>
        new() { ["id"] = player.Number, ["name"] = player.Title, ["position"] = Math.Min(player.Number - 1, 2), ["weiwang"] = player.Value / 50 };
}
