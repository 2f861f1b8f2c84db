using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>The portcullis of the red gate. It rises for a challenger, and comes back once the fight is decided and its loser has gone.</summary>
public sealed class ArenaGatePanel : ArenaRightHasMasterDynamicEffectPanel
{
    protected override bool ActiveDynamicEffect(bool active, UserType userType, UserType lastType)
    {
        Object.Rect.AnchoredPosition = default;
        if (active
            || !ChallengerArrived || GetDynamicEffectData(ArenaDynamicEffectType.攻擂者上擂, -1, "等待时间", "动效时间", "Y偏移") is not [float wait, float time, float rise])
            return base.ActiveDynamicEffect(active, userType, lastType);
        MoveOut(Object.Rect, new(0, rise), time, wait);
        group.Tween(Prop.GroupAlpha, 0, time).After(wait);
        return false;
    }
}
