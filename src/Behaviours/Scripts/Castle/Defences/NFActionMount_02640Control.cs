/*
 * Puts a cover over the unit that it is mounted on. CastleStartOver finds that host and, through
 * While, runs Cover(true) at the start and Cover(false) at the end. In between, the host's visuals
 * and health slider are hidden, its health is held at its maximum, and Target_OnHPChanged takes
 * each loss from the cover's own hp. WaitShowMaskEffect places the effects that MaskCells lays
 * out, and masks keeps them so that Die can play a destroy effect at each.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The iron cover: it hides the part that it rides on and takes that part's hits until it breaks.</summary>
public sealed class NFActionMount_02640Control : UnitScript<NFServant>, ICastleStartOver
{
    const float MaskDelay = .5f;

    static readonly Vector2 cellSize = new(75f / 28, 50f / 49);

    readonly List<Held<FightEffect>> masks = [];

    /// <summary>A mask covers two cells of a column; the last one of an odd column covers one.</summary>
    /// <param name="cells">Texts that begin "x,y".</param>
    static IEnumerable<(int X, int Y, string Tag)> MaskCells(IEnumerable<string> cells) =>
        cells.Select(cell => ZMethodTool.Split(cell, ',', 0)).Select(numbers => (X: numbers[0], Y: numbers[1])).Order()
            .GroupBy(cell => cell.X).SelectMany(column => column.Chunk(2))
            .Select(covered => (covered[0].X, covered[0].Y, covered.Length == 2 ? "mask" : "halfMask"));

    public void CastleStartOver()
    {
        if (Need<NFUnitInfo>("挂载对象", noSec: true)?.unit is not NFHarmableUnit host) return;
        // Visuals whose nearest unit is another one, such as this cover, are left out. Those
        // already off are too, so uncovering doesn't switch them on.
        var body = host.Object.FindAllSwitchedOn<Visual>().Where(visual => visual.Enabled && visual.Object.FindAbove<NFUnit>() == host).ToList();
        var wear = host.Object.FindBelow<INFActionMountDamageShow>();
        // Held in a variable because removal must name the same delegate that was added.
        QelEvent<float> hit = damage => Target_OnHPChanged(host, damage);
        unit.lockHP = true;
        Transform.LocalPosition = Vector3.Zero;
        While(host, () => Cover(true), () => Cover(false));
        // Cells "3,0", "3,1" and "3,2" give a "mask" at (3,0) and a "halfMask" at (3,2). Without a
        // list there are none.
        foreach (var (x, y, tag) in MaskCells(Need<List<string>>("挂载对象格子") ?? [])) WaitShowMaskEffect(cellSize * new Vector2(x, y), tag);

        void Cover(bool on)
        {
            if (on) host.OnHPChanged += hit;
            else host.OnHPChanged -= hit;
            // A host that is gone needs only the unsubscribing above.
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
        foreach (var mask in masks)
            if (mask.Value is { } shown) Links.Play(EffectNamed("destroy"), shown.Transform.Position);
    }

    protected override void End()
    {
        masks.Clear();
        unit.lockHP = false;
    }

    void WaitShowMaskEffect(Vector2 offset, string tag)
    {
        Place(EffectNamed("show"));
        // In frame time: the castle is built before the fight's clock runs.
        RunFrames(Wait());

        IEnumerator Wait()
        {
            for (var left = MaskDelay; left > 0; left -= Time.Delta) yield return null;
            masks.Add(Place(EffectNamed(tag), worn: true));
        }

        Held<FightEffect> Place(string? name, bool worn = false)
        {
            var effect = ShowEffect(name, Transform.Position, Transform, worn);
            // Set after parenting, since the offset is relative to the cover.
            effect.Value?.Transform.LocalPosition = offset.WithZ();
            effect.Value?.Transform.LocalAngles = Vector3.Zero;
            return effect;
        }
    }

    void Target_OnHPChanged(NFHarmableUnit host, float damage)
    {
        // Healing and zero changes don't reach the cover.
        if (damage <= 0) return;
        unit.hp -= damage;
        Links.Play(unit.GetEffectFirst(NFResType.Harm), host.heart!.Position);
        Get<NFProgressBarManager>()?.GetDefaultBar()?.SetData("Update");
        if (unit.hp < 0) DestroyUnit(unit);
    }
}
