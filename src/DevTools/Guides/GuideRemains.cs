/*
 * Yields a short text for each trace of a guide that is still there; an empty sequence means none
 * was found. Find checks what both modes share, then goes to FindIn if the castle screen exists,
 * else to FindInFight. Nothing is changed, and the state is read only while the caller enumerates.
 */
namespace Keepfall.Game;

/// <summary>Finds what a guide has left behind: everything must be as it is without one.</summary>
public static class GuideRemains
{
    public static IEnumerable<string> Find()
    {
        if (World.Find<NoviceC>() is not null) yield return "the overlay";
        if (World.Find<NoviceUI>() is not null) yield return "closed eyes";
        // An absent watcher isn't reported, only one that has stopped checking.
        if (CheckChildrenHidden.current is { checking: false }) yield return "no watch over dialogs";
        foreach (var change in CastleCoreWidget.instance is { } hud ? FindIn(hud) : FindInFight()) yield return change;
    }

    static IEnumerable<string> FindIn(CastleCoreWidget hud)
    {
        if (CastleCoreStartShow.Current is { waitNovice: true }) yield return "a show that waits";
        // A pause that remains after the level is over doesn't count.
        if (CastleCoreController.Current is { PauseRoutine: true, IsOver: false }) yield return "a level that stands still";
        if (!hud.CanActionPanel || hud.ignoreNovicePause || hud.noviceTipRect.Object.Active) yield return "a bound screen";
        if (hud.OnNoviceClickActionEvent is not null || hud.OnNoviceUseSkill is not null) yield return "hooks of the screen";
        // One locked card is enough, and it is reported once however many there are.
        if (hud.itemPanelContentTrans.FindAllBelow<CastleCoreItem>().Exists(static card => !card.active || card.maskImageState)) yield return "locked cards";
    }

    static IEnumerable<string> FindInFight()
    {
        // Without a running fight and a controller there is nothing to compare, so nothing is
        // reported.
        if (NFFight.current is not { fightEnd: false } fight || NFController.current is not { } control) yield break;
        // A boss stops the fight as well when he enters.
        if (NewMasterDialog.current is not null) yield break;
        if (NewPveManager.pveWorld is { isBreak: false, isStop: true }) yield return "monsters that stand still";
        if (QelFixedUpdateManager.current!.newGuiderTimeScale != 1) yield return "a stopped clock";
        if (!control.newGuide_canMove || !control.newGuide_canJump || !control.canAutoAttack) yield return "locked controls";
        if (control.OnNewGuideCheckAttack is not null || control.OnNewGuideCheckSkill is not null || control.OnNewGuideCheckAnger is not null)
            yield return "gates of cards";
        // Checked per hero, so the same text can come twice, once for each.
        foreach (var hero in fight.allRoles)
        {
            // A lockHPValue of -1 counts as unlocked; any other value is reported even if lockHP
            // is false.
            if (hero.lockHP || hero.lockHPValue != -1) yield return "locked health";
            if (hero.GetStatusP<bool>(NFUnit.StatusType.CANTATTACK) || hero.GetStatusP<bool>(NFUnit.StatusType.CANTSKILL)) yield return "a bound hero";
        }
    }
}
