namespace Keepfall.Game;

/// <summary>
/// Whom a body may touch. A unit's row has a list of five flags for its own side and one for the others: 1 ignores stages, heroes,
/// projectiles, servants or areas, in this order.
/// </summary>
public sealed partial class NFCollider
{
    const string IgnoreAll = "1,1,1,1,1";

    /// <summary>It looks for contacts itself; else it can only be touched.</summary>
    bool accept;

    string ignoremy = IgnoreAll, ignoreother = IgnoreAll;

    /// <summary>The lists by which it goes at present.</summary>
    [RunTime] public string tempIgnoreMy { get; private set; } = IgnoreAll;

    [RunTime] public string tempIgnoreOther { get; private set; } = IgnoreAll;

    /// <summary>The layers of those that it may touch.</summary>
    [RunTime] public uint filter { get; set; }

    /// <summary>It may touch nobody.</summary>
    [RunTime] public bool allIgnore { get; private set; } = true;

    /// <summary>Goes by the unit's row again.</summary>
    public void ResetFilter() => SetFilter(ignoremy, ignoreother);

    public void IgnoreRoleFilter() => IgnoreFilter(role: true);

    public void IgnoreArrowFilter() => IgnoreFilter(arrow: true);

    /// <summary>Ignores kinds of units or takes them in, for the rest as the unit's row says. Earlier calls don't count any more.</summary>
    /// <param name="onlyCheckOther">Leaves the own side as it is in the row.</param>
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
        // One that began by ignoring all can be opened later.
        if (Active && accept && !allIgnore && node == 0) NFPhysic2D.AddCollider(this);
    }
}
