/*
 * Sets up several small widgets at the start and offers methods that each move one of them to its
 * next state. The counters only grow, and a remainder turns them into a position in a cycle.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Fills the studio's small widgets.</summary>
public sealed class SmallSamples : Component
{
    static readonly TimeSpan[] spans = [new(1, 5, 9), new(0, 5, 9), new(30, 0, 0), new(0, 0, 7)];

    public ToolTemp tool = null!;
    public TimeFormat time = null!;
    public TopMargeTemp merge = null!;
    public SkinStatusShow skin = null!;

    int span, status, messages, unlocked;

    public void Later() => time.SetVal(spans[span++ % spans.Length]);

    /// <summary>
    /// Passes itself as the callback, so that each call of it moves on through the four statuses.
    /// </summary>
    public void NextStatus() => skin.Open((SkinStatusShow.SkinStatus)(status++ % 4), NextStatus, "去商城");

    public void Message() => NewBubbleTip.Open($"第 {++messages} 条消息");

    public void Support() => ZUITool.instance!.Open<ConnectSupport>()?.Load();

    public void Unlock()
    {
        var player = ZUserData.instance!;
        var rows = GamePara.funcUnlockConfig.Values.Where(row => row.GetVal("animation", false)).ToList();
        // Takes two rows per call and wraps around. With 5 rows the calls skip 0, 2, 4, 1 and 3
        // rows, and the one that skips 4 gets a single row.
        foreach (var row in rows.Skip(unlocked++ * 2 % rows.Count).Take(2))
            player.systemUnlockDatas[(SystemType)row.GetVal("id", 0)] = new(row) { ["isUnlock"] = true, ["isPlayUnlockAnimation"] = true };
        FunctionToUnlock.OpenUnlockAnim(isMainWidget: true);
    }

    protected override void OnStart()
    {
        OwnTables.Load();
        var player = ZUserData.instance ?? Object.Add<ZUserData>();
        // A player who already has data keeps it.
        if (player.userInfo is null) player.SetUser(new Hashtable { ["SpeedUpItem1Count"] = 12, ["SpeedUpItem2Count"] = 3 });

        List<ToolTemp> tools = [tool, tool.Copy(tool.Object.Parent), tool.Copy(tool.Object.Parent)];
        foreach (var (one, name) in tools.Zip(["0.5UpItem", "1.0UpItem", "2.0UpItem"]))
        {
            one.Load(name);
            one.OnClickTool += chosen =>
            {
                // Clears all three first, so that only the chosen tool ends up selected.
                tools.ForEach(static other => other.UnSelect());
                chosen.Select();
            };
        }
        Later();
        NextStatus();
        merge.Load("fireball");
        merge.SetCD(3);
    }

    protected override void OnDestroy() => ZUITool.instance?.ClearSCanvas();
}
