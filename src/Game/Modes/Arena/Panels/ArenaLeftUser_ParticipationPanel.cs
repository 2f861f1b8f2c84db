/*
 * Offers the empty arena: a click that passes RequireBand asks to join as BecomeMaster, and
 * showing the panel loads the zone's tip. When a master has just left without a fight, the panel
 * fades in late.
 */
using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>Offers the empty throne.</summary>
public sealed class ArenaLeftUser_ParticipationPanel : ArenaObjElement_CheckUpdate
{
    public Button participationButton = null!;
    public ArenaBandTip tip = null!;
    public CanvasGroup group = null!;

    protected override void OnWake()
    {
        base.OnWake();
        participationButton.Clicked += () =>
        {
            if (Arena is { arenaZoneID: var zone, arenaID: var arena } && ArenaMatchWidget.RequireBand(zone))
                ArenaMatchWidget.SendArenaAction_JoinParticipation(zone, arena, ArenaMatchWidget.BecomeMaster, null);
        };
    }

    protected override bool ActiveDynamicEffect(bool active, UserType userType, UserType lastType)
    {
        group.Alpha = 1;
        if (!active) return base.ActiveDynamicEffect(active, userType, lastType);
        if (Arena is { } arena) tip.Load(arena.arenaZoneID);
        if (!MasterLeft || GetDynamicEffectData(ArenaDynamicEffectType.擂主下擂, -1, "等待时间", "显隐时间") is not [float wait, float time]) return true;
        // Returning true lets the base activate the object at once, so only alpha 0 keeps it
        // unseen until the wait is over.
        group.Alpha = 0;
        Masked(group.Tween(Prop.GroupAlpha, 1, time).After(wait));
        return true;
    }
}
