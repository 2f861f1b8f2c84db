using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lays chain links from this object towards the anchor until "Trigger". They burst when the boat is destroyed.</summary>
[Needs("铁锚单位")]
public sealed class NFActionMount_31040Link : UnitScript<NFServant>
{
    /// <summary>A link whose first child is its picture.</summary>
    public Template lianZiTemplate = null!;

    /// <summary>One world unit long; stretched behind the links.</summary>
    public Transform particelTrans = null!;

    /// <summary>Turns while the chain runs out.</summary>
    public Spin? winch;

    /// <summary>World units between links.</summary>
    public float perDis = .96f;

    readonly ChainLinks links = new();
    QelRoutine? mainTask;

    protected override void Begin()
    {
        particelTrans.LocalScale = new(0, 1, 1);
        winch?.Enabled = true;
        Run(ref mainTask, MainTask());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "Trigger" || !Life.Alive) return;
        mainTask?.Stop();
        winch?.Enabled = false;
        Lay(Transform.Position);
        unit.Get<AddColorControl>()?.InitDatas();
    }

    protected override void Die(NFDestroyEvent? e) => links.Burst(shrinks: true);

    protected override void End()
    {
        links.Clear();
        particelTrans.Live()?.LocalScale = new(0, 1, 1);
    }

    IEnumerator MainTask()
    {
        yield return null;
        var start = Transform.Position;
        while (true)
        {
            Lay(start);
            yield return null;
        }
    }

    void Lay(Vector3 start)
    {
        if (Need<NFUnitInfo>("铁锚单位") is not { } anchor) return;
        // In flight, the anchor moves on after this in the same step.
        var flown = (anchor.unit.Live()?.trans?.speed.Length() ?? 0) * QelFixedUpdateManager.deltaTime;
        var length = (anchor.position - start).XY().Length() + flown - perDis;
        var stride = Vector3.UnitX * (unit.team?.type == TeamType.Left ? perDis : -perDis);
        particelTrans.LocalScale = new(MathF.Max(0, length), 1, 1);
        var shown = links.Show((int)MathF.Ceiling(length / perDis), lianZiTemplate, Object);
        for (var i = 0; i < shown.Length; i++) shown[i].Transform.Position = start + stride * i;
    }
}
