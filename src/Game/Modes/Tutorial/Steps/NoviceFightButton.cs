using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// A finger on the fight button at home, and on that of the rank road behind it. Nothing else changes: the player may do what he likes, and opening anything
/// else ends it.
/// </summary>
sealed class NoviceFightButton : NoviceBase
{
    public override bool CanStart => MainWidget.instance is not null;

    public override IEnumerator MainTask()
    {
        yield return null;
        if (MainWidget.instance is not { fightBut: { } fight } home) yield break;
        Mask(false);
        Canvas.HidePassButton();
        // The news of what is open now may still be flying away.
        yield return Until(() => !home.IsLive() || Ui.IsAllSCanvasHidden(), float.PositiveInfinity);
        if (!home.IsLive()) yield break;
        Canvas.ShowFingerPoint(fight);
        yield return NWaitClickArea(fight, () => !home.IsLive() || !Ui.IsAllSCanvasHidden());
        NewRankWidget.instance?.PlayBattleNoviceAnima();
    }
}
