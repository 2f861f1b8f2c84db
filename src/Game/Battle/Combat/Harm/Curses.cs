namespace Keepfall.Game;

/// <summary>
/// The curses of hero 100004. While he is in the fight, a cursed unit and what it makes hurt no opposing hero or servant, and a curse may also
/// forbid healing.
/// </summary>
static class Curses
{
    const int Hero = 100004;

    public static readonly string[] SHOW_SELF_HARM_BUFF_NAME = ["BF_33100", "BF_01170"];

    public static bool IsOn(NFUnitInfo? unit) => unit is not null && unit.nowBuffs.Exists(static buff => IsCurse(buff));

    /// <summary>Whether a curse reduces this hit or heal to 0.</summary>
    public static bool Cancel(NFHarmEvent harm) => HeroIsInFight() && (harm.value > 0 ? CancelsDamage(harm) : CancelsHealing(harm));

    static bool IsCurse(NFUnitInfo buff) => SHOW_SELF_HARM_BUFF_NAME.Contains(buff.templateId);

    static bool HeroIsInFight()
    {
        if (NFFight.current is not { } fight) return false;
        foreach (var role in fight.allRoles)
            if (role.roleid == Hero) return true;
        return false;
    }

    static bool CancelsDamage(NFHarmEvent harm)
    {
        if (harm is not { from: { } from, target: { } target } || target.teamType == TeamType.Middle || target.teamType == from.teamType) return false;
        if (target.type != typeof(NFServant) && target.type != typeof(NFRole)) return false;
        // An area stands in for whoever made it.
        var maker = from.creater?.type != typeof(NFRangeItem) ? from.creater : from.createrRole ?? from.createrBase;
        return IsOn(from) || IsOn(maker);
    }

    static bool CancelsHealing(NFHarmEvent harm) =>
        harm.target?.nowBuffs.Exists(static buff => IsCurse(buff) && buff.unit.Live()?.GetDefP("CantUseRecover", false) == true) == true;
}
