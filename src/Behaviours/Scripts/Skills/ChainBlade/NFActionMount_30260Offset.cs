using System.Collections;

namespace Keepfall.Game;

/// <summary>Sizes the chain blade's collider, calls the blade back when its logic is stopped, and measures its rise or fall after a collision.</summary>
[Needs("前进完成", "强制返回", "碰撞到", "Y值", "处理")]
public sealed class NFActionMount_30260Offset : UnitScript<NFArrow>
{
    const float FirstRadius = 1.5f, LaterRadius = 1.6f;

    protected override void Begin()
    {
        While(unit, () => unit.OnStopLogicChanged += OnStopLogicChanged, () => unit.OnStopLogicChanged -= OnStopLogicChanged);
        Run(MainTask());
        Get<CircleShape>()?.Size = FirstRadius;
    }

    protected override void Notice(string name, NFActionTree tree) => Get<CircleShape>()?.Size = LaterRadius;

    static void OnStopLogicChanged(NFUnit blade, bool stopped)
    {
        if (!stopped) return;
        blade.SetP("前进完成", true);
        blade.SetP("强制返回", true);
    }

    IEnumerator MainTask()
    {
        do yield return null;
        while (!Need<bool>("碰撞到"));
        var lastPos = Transform.Position;
        yield return null;
        unit.SetP("Y值", Transform.Position.Y - lastPos.Y);
        unit.SetP("处理", true);
    }
}
