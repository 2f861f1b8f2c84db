using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The iron cover: it hides the part that it rides on and takes that part's hits until it breaks.</summary>
public sealed class NFActionMount_02640Control : UnitScript<NFServant>, ICastleStartOver
{
    const float MaskDelay = .5f;

    static readonly Vector2 cellSize = new(75f / 28, 50f / 49);

    /// <summary>The cells of the covered part, counted from its main cell.</summary>
    readonly List<(int X, int Y)> cells = [];

    public void CastleStartOver()
    {
        if (Need<NFUnitInfo>("挂载对象", noSec: true)?.unit is not NFHarmableUnit host) return;
        var body = host.Object.FindAllSwitchedOn<Visual>().Where(visual => visual.Enabled && visual.Object.FindAbove<NFUnit>() == host).ToList();
        var wear = host.Object.FindBelow<INFActionMountDamageShow>();
        QelEvent<float> hit = damage => Target_OnHPChanged(host, damage);
        unit.lockHP = true;
        Transform.LocalPosition = Vector3.Zero;
        While(host, () => Cover(true), () => Cover(false));
        cells.AddRange((Need<List<string>>("挂载对象格子") ?? []).Select(cell => ZMethodTool.Split(cell, ',', 0)).Select(numbers => (numbers[0], numbers[1])));
        foreach (var place in Puffs()) ShowEffect(EffectNamed("show"), place, Transform);
        // In frame time: the castle is built before the fight's clock runs.
        RunFrames(WaitShowMaskEffect());

        void Cover(bool on)
        {
            if (on) host.OnHPChanged += hit;
            else host.OnHPChanged -= hit;
            if (!host.IsLive()) return;
            host.ShowSliderUI = !on;
            host.lockHPValue = on ? host.maxHp : -1;
            foreach (var visual in body) visual.Enabled = !on;
            wear?.Stop = on;
            if (!on && host.Active) wear?.UpdateShow();
        }
    }

    protected override void Die(NFDestroyEvent? e)
    {
        foreach (var place in Puffs()) Links.Play(EffectNamed("destroy"), place);
    }

    protected override void End()
    {
        cells.Clear();
        unit.lockHP = false;
    }

    /// <summary>The middle of every second cell.</summary>
    IEnumerable<Vector3> Puffs() =>
        from cell in cells
        where (cell.X + cell.Y) % 2 == 0
        select Transform.PointToWorld((cellSize * new Vector2(cell.X, cell.Y)).WithZ());

    /// <summary>One mask covers the whole part; the effects are tagged with their columns and rows.</summary>
    IEnumerator WaitShowMaskEffect()
    {
        for (var left = MaskDelay; left > 0; left -= Time.Delta) yield return null;
        if (cells.Count == 0) yield break;
        var mask = ShowEffect(EffectNamed($"{cells.Max(cell => cell.X) + 1}x{cells.Max(cell => cell.Y) + 1}"), Transform.Position, Transform);
        mask.Value?.Transform.LocalAngles = Vector3.Zero;
    }

    void Target_OnHPChanged(NFHarmableUnit host, float damage)
    {
        if (damage <= 0) return;
        unit.hp -= damage;
        Links.Play(unit.GetEffectFirst(NFResType.Harm), host.heart!.Position);
        Get<NFProgressBarManager>()?.GetDefaultBar()?.SetData("Update");
        if (unit.hp < 0) DestroyUnit(unit);
    }
}
