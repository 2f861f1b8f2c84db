/*
 * Searches a unit's current buffs and stops at the first live one that has any of the given tags;
 * a unit without info or buffs carries none.
 */
namespace Keepfall.Game;

/// <summary>Tells whether units are poisoned.</summary>
static class Poisons
{
    public const string Tag = "poision";

    public static bool Carries(NFUnit unit, params ReadOnlySpan<string> tags)
    {
        foreach (var buff in unit.GetInfo()?.nowBuffs ?? [])
            foreach (var tag in tags)
                if (buff.unit.IsLive() && buff.tags?.HasTag(tag) == true) return true;
        return false;
    }
}
