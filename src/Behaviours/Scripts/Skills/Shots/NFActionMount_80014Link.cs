namespace Keepfall.Game;

/// <summary>Draws lightning to every unit in "范围内单位集合". A line lingers a moment after its unit has left or died.</summary>
[Needs("范围内单位集合")]
public sealed class NFActionMount_80014Link : UnitScript
{
    /// <summary>Seconds of frame time.</summary>
    const float AfterLeaving = .3f, AfterDeath = .2f, PoolTimeOut = 10;

    sealed class Link(NFUnitInfo target, LightingDiffuseLine line)
    {
        public readonly NFUnitInfo Target = target;
        public readonly LightingDiffuseLine Line = line;

        /// <summary>Seconds until it is removed; null while its unit is in range.</summary>
        public float? Left;
    }

    /// <summary>Switched off; each line is a copy of it.</summary>
    public SceneObject linkTemplate = null!;

    readonly List<Link> links = [];
    QelPool<SceneObject> linkPools = null!;

    protected override void Wake() =>
        linkPools = new(_ => linkTemplate.Copy(Object), static (_, line) => line.Active = true, static (_, line) => line.Active = false, PoolTimeOut, this);

    protected override void End() => Clear();

    protected override void OnDisable() => Clear();

    protected override void OnLateFrame()
    {
        if (!Life.Alive || Need<List<NFUnitInfo>>("范围内单位集合") is not { } inRange) return;
        foreach (var record in inRange)
            if (!NFUnitInfoTools.CheckNoneOrDes(record) && !IsLinked(record)) links.Add(new(record, linkPools.Get("")!.Get<LightingDiffuseLine>()!));

        for (var i = links.Count - 1; i >= 0; i--)
        {
            var link = links[i];
            link.Line.startTrans!.Position = unit.heart!.Position;
            link.Line.targetTrans!.Position = link.Target.heartPosition;
            link.Left ??= link.Target.destroyed ? AfterDeath : inRange.Contains(link.Target) ? null : AfterLeaving;
            if ((link.Left -= Time.Delta) <= 0) Remove(i);
        }
    }

    bool IsLinked(NFUnitInfo record)
    {
        foreach (var link in links)
            if (link.Target == record) return true;
        return false;
    }

    void Remove(int index)
    {
        if (links[index].Line.Live() is { } line) linkPools.MyDestory(line.Object, "");
        links.RemoveAt(index);
    }

    void Clear()
    {
        while (links.Count > 0) Remove(links.Count - 1);
    }
}
