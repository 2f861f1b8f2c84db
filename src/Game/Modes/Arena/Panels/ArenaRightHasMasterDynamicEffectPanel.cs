/*
 * Fades the group in after a decided fight, with the times from the row for the master's or the
 * challenger's defeat. Without such a result or row it appears at once.
 */
using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>The group on the right, which fades in once a fight is decided.</summary>
public class ArenaRightHasMasterDynamicEffectPanel : ArenaObjElement_CheckUpdate
{
    public CanvasGroup group = null!;

    protected override bool ActiveDynamicEffect(bool active, UserType userType, UserType lastType)
    {
        group.Alpha = 1;
        if (!active) return base.ActiveDynamicEffect(active, userType, lastType);
        var moment = MasterLost ? ArenaDynamicEffectType.擂主战败 : ChallengerLost ? ArenaDynamicEffectType.攻擂者战败 : null;
        if (moment is null || GetDynamicEffectData(moment, -1, "等待时间", "显隐时间") is not [float wait, float time]) return true;
        // True is returned below and activates the object, so alpha 0 has to hide it during the
        // wait.
        group.Alpha = 0;
        Masked(group.Tween(Prop.GroupAlpha, 1, time).After(wait));
        return true;
    }
}
