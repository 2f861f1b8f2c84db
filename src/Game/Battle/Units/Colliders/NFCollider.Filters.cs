namespace Keepfall.Game;

/// <summary>
/// Collision filters. A unit's row has five flags for its own side and five for the other sides; 1 ignores stages, heroes, projectiles, servants or
/// areas, in this order.
/// </summary>
public sealed partial class NFCollider
{
    /// <summary>Flags that ignore every kind of unit.</summary>
    internal const string IgnoreAll = "1,1,1,1,1";

    /// <summary>Checks for overlaps each step. Otherwise only the checks of other colliders find it.</summary>
    bool accept;

    string ignoremy = IgnoreAll, ignoreother = IgnoreAll;

    /// <summary>The flags currently in effect.</summary>
    [RunTime] public string tempIgnoreMy { get; private set; } = IgnoreAll;

    [RunTime] public string tempIgnoreOther { get; private set; } = IgnoreAll;

    /// <summary>Mask of the layers that it collides with.</summary>
    [RunTime] public uint filter { get; set; }

    /// <summary>The flags ignore every kind of unit.</summary>
    [RunTime] public bool allIgnore { get; private set; } = true;

    /// <summary>Restores the flags from the unit's row.</summary>
    public void ResetFilter() => SetFilter(ignoremy, ignoreother);

    public void IgnoreRoleFilter() => IgnoreFilter(role: true);

    public void IgnoreArrowFilter() => IgnoreFilter(arrow: true);

    /// <summary>Overrides the row's flags: true ignores a kind, false accepts it, null keeps the row's value. Replaces earlier overrides.</summary>
    /// <param name="onlyCheckOther">Keeps the row's flags for the unit's own side.</param>
    public void IgnoreFilter(bool? stage = null, bool? role = null, bool? arrow = null, bool? servant = null, bool? range = null, bool onlyCheckOther = false)
    {
        SetFilter(onlyCheckOther ? ignoremy : Change(ignoremy), Change(ignoreother));

        string Change(string flags)
        {
            var all = flags.Split(',');
            foreach (var (kind, ignored) in ((bool?[])[stage, role, arrow, servant, range]).Index())
                if (ignored is { } on) all[kind] = on ? "1" : "0";
            return string.Join(',', all);
        }
    }

    void SetFilter(string my, string other)
    {
        (tempIgnoreMy, tempIgnoreOther) = (my, other);
        filter = NFPhysic2D.GetMaskLayers(Owner?.team?.type ?? TeamType.Middle, my, other, out var ignoresAll);
        allIgnore = ignoresAll;
        // A collider that ignored everything isn't registered yet.
        if (Active && accept && !allIgnore && node == 0) NFPhysic2D.AddCollider(this);
    }
}
