/*
 * Lists the guild's achievements in the order in which they matter to the player. Open joins the
 * server's records with the configured table, logs and leaves out unknown ids, sorts the rest and
 * fills the rows; it runs in full even if the panel is already open, which is how a claimed prize
 * gets redrawn.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The guild's achievements: first those whose prize waits, last those whose prize was taken.</summary>
public sealed class NewUnionAchievePanel : HaveUnionPanelBase
{
    const int Claimable = 1, Taken = 2;

    public UnionMemberShow achieveShow = null!;
    public SceneObject rows = null!;
    public NewUnionAchieveItem achieveItem = null!;

    public override void Open(bool showAnim)
    {
        base.Open(showAnim);
        achieveShow.Load();
        // No data yet gives an empty list.
        var all = Player.GetUnionAchievementData(canNull: true) ?? [];
        foreach (var row in all.Values)
            if (!GamePara.UNION_ACHIEVEMENT.ContainsKey(row.GetVal("achieve_id", 0))) Log.Error("当前成就数据为空 " + row.GetVal("achieve_id", 0));
        var records = all.Values.Where(static row => GamePara.UNION_ACHIEVEMENT.ContainsKey(row.GetVal("achieve_id", 0)))
            .OrderBy(static row => row.GetVal("status", 0) switch { Claimable => 0, Taken => 2, _ => 1 })
            .ThenByDescending(static row => row.GetVal("progress", 0)).ThenBy(static row => row.GetVal("achieve_id", 0)).ToList();
        // Claimable records are sorted to the top, so if any exists, the first row gets the golden
        // button.
        foreach (var (index, (row, record)) in rows.Fill(achieveItem, records).Index()) row.Load(record, isFirst: index == 0);
    }
}
