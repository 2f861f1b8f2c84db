/*
 * Begin starts a routine that lays the chain again each frame, from a start point fixed in the
 * world to the anchor's current distance. "Trigger" stops it and lays the chain once more from
 * where this object is now. Lay draws on one list of links, which grows on demand and hides the
 * surplus. Die hands the visible links over to LianZiBoom, and End destroys those still listed.
 */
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
    public Spin winch = null!;

    /// <summary>World units between links.</summary>
    public float perDis = .96f;

    readonly List<SceneObject> lianZiList = [];
    QelRoutine? mainTask;

    protected override void Begin()
    {
        particelTrans.LocalScale = new(0, 1, 1);
        winch.Enabled = true;
        Run(ref mainTask, MainTask());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "Trigger" || !Life.Alive) return;
        mainTask?.Stop();
        winch.Enabled = false;
        Lay(Transform.Position);
        unit.Get<AddColorControl>()?.InitDatas();
    }

    protected override void Die(NFDestroyEvent? e)
    {
        foreach (var link in lianZiList.Where(static link => link.Active))
        {
            link.SetParent(NFFight.current?.Object, keepWorld: true);
            link.Add(new LianZiBoom { shrinks = true });
        }
        // Links left in the list would be destroyed by End before they could finish bursting.
        lianZiList.RemoveAll(static link => link.Active);
    }

    protected override void End()
    {
        foreach (var link in lianZiList) link.Live()?.Destroy();
        lianZiList.Clear();
        particelTrans.Live()?.LocalScale = new(0, 1, 1);
    }

    IEnumerator MainTask()
    {
        yield return null;
        // Read once, after the first frame, so the chain's start stays put while this object
        // moves.
        for (var start = Transform.Position; ;)
        {
            Lay(start);
            yield return null;
        }
    }

    void Lay(Vector3 start)
    {
        if (Need<NFUnitInfo>("铁锚单位") is not { } anchor) return;
        // One gap is left free before the anchor. At distance 3 and perDis .96, length is 2.04 and
        // count 3, with links at 0, .96 and 1.92. Nearer than perDis, count is 0 or less and all
        // links are hidden.
        var length = (anchor.position - start).XY().Length() - perDis;
        var count = (int)MathF.Ceiling(length / perDis);
        var stride = Vector3.UnitX * (unit.team?.type == TeamType.Left ? perDis : -perDis);
        particelTrans.LocalScale = new(MathF.Max(0, length), 1, 1);
        while (lianZiList.Count < count)
        {
            lianZiList.Add(lianZiTemplate.Create(Object));
            lianZiList[^1].Name = "铁锚火炮链子";
        }
        for (var i = 0; i < lianZiList.Count; i++)
        {
            lianZiList[i].Active = i < count;
            lianZiList[i].Transform.Position = start + stride * i;
        }
    }
}
