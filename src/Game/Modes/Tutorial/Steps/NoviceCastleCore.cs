using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Base of the guides in the first levels of the castle challenge. The level goes on meanwhile, and its end also ends the guide. Until then they wait as
/// long as the player likes: he may pause the level, and can always do something else.
/// </summary>
abstract class NoviceCastleCore : NoviceBase
{
    protected const int EnergyTank = 7012, Crossbow = 7010, FloatingBrick = CastleCoreController.FreeBrick, BarrierGenerator = 7109;

    /// <summary>Who has built so many parts by himself doesn't need to be led.</summary>
    const int KnowsHow = 3;

    public sealed override bool InFight => true;

    /// <summary>The hand holds what the guide teaches.</summary>
    public override bool CanStart => CastleCoreWidget.instance is { } hud && Array.TrueForAll(Parts, part => hud.CardOf(part) is not null);

    protected abstract int[] Parts { get; }

    /// <summary>Reported when the guide or the level is over.</summary>
    protected abstract int LastStep { get; }

    protected static CastleCoreWidget Hud => CastleCoreWidget.instance!;

    protected static CastleCoreController Level => CastleCoreController.Current!;

    /// <summary>Waves that have been announced.</summary>
    protected int Waves { get; private set; }

    public sealed override IEnumerator MainTask()
    {
        var hud = Hud;
        hud.CanActionPanel = false;
        hud.OnEveryWaveEnemyCreate += CountWave;
        Change(() =>
        {
            hud.OnEveryWaveEnemyCreate -= CountWave;
            hud.CanActionPanel = true;
            hud.AllowCards(static _ => true);
        });
        Change(Canvas.LiftTalk());
        Mask(false);
        var lesson = Novice.instance!.StartRoutine(Lesson());
        Change(lesson.Stop);
        while (lesson.Running && CastleCoreController.Current is { IsOver: false })
        {
            // It would lie over the menu.
            Canvas.Object.SetActiveWithCheck(!hud.gameActionPanel.Active);
            yield return null;
        }
        Report(LastStep);

        void CountWave() => Waves++;
    }

    protected abstract IEnumerator Lesson();

    protected GuideWait WaitForStart() => Wait(new() { IsOver = static () => CastleCoreStartShow.Current is { startOver: true } && Hud.uiState });

    protected GuideWait WaitForWave(int wave) => Wait(new() { IsOver = () => Waves >= wave });

    /// <summary>Has the player put energy tanks on the ground, one beside the other.</summary>
    /// <param name="isLate">There is something else to do.</param>
    protected IEnumerator PlaceTanks(int count, Func<bool> isLate)
    {
        var ghosts = Enumerable.Range(0, count).Select(static column => Mark(EnergyTank, column, slot: 0)).ToArray();
        var (hud, built) = (Hud, 0);
        hud.OnCreatedCastle += Count;
        var stopCounting = Change(() => hud.OnCreatedCastle -= Count);
        foreach (var ghost in ghosts)
        {
            yield return LeadTo(ghost, EnergyTank, () => built >= KnowsHow || isLate());
            stopCounting();
            if (built >= KnowsHow || isLate()) break;
        }
        foreach (var ghost in ghosts) ghost.Live()?.Object.Destroy();
        HideHints();

        void Count(CastleCoreItem card, CastleDragRect cell) => built++;
    }

    /// <summary>Has the player build a part. It counts wherever he puts it.</summary>
    /// <param name="line">Said once he can.</param>
    /// <param name="isLate">There is something else to do.</param>
    protected IEnumerator Place(int part, int column, int slot, string line = "", Func<bool>? isLate = null)
    {
        var unit = NFCastleItemConfig.GetConfig(part)!.servantName;
        var (hud, isBuilt) = (Hud, false);
        hud.OnCreatedCastle += Note;
        var stopWatching = Change(() => hud.OnCreatedCastle -= Note);
        var ghost = Mark(part, column, slot);
        yield return LeadTo(ghost, part, () => isBuilt || isLate?.Invoke() == true, line);
        stopWatching();
        ghost.Live()?.Object.Destroy();
        HideHints();

        void Note(CastleCoreItem card, CastleDragRect cell) => isBuilt |= CastleCoreWidget.PartAt(cell)?.templateId == unit;
    }

    /// <summary>Leads the part's card to its ghost whenever the player can pay for it, until the cell is taken.</summary>
    IEnumerator LeadTo(PartGhost ghost, int part, Func<bool> isDone, string line = "")
    {
        while (!IsOver())
        {
            yield return Wait(new() { IsOver = () => IsOver() || IsReady() });
            if (IsOver()) yield break;
            if (line.Length > 0) yield return Talk(line);
            line = "";
            Mask(false);
            var card = Hud.CardOf(part)!;
            Canvas.ShowFingerDrag(card, ghost.cell);
            yield return Wait(new() { IsOver = () => IsOver() || !IsReady(), Target = card, To = ghost.cell });
            Canvas.HiddenFinger();
        }

        bool IsOver() => !ghost.IsLive() || isDone();

        bool IsReady() => Hud.CardOf(part) is { CanUse: true, CostEnough: true };
    }

    /// <summary>Shows where more crossbows would stand well, until something does.</summary>
    protected static void SuggestCrossbows(params ReadOnlySpan<(int Column, int Slot)> places)
    {
        foreach (var (column, slot) in places) PartGhost.Show(Crossbow, column, slot);
    }

    static PartGhost Mark(int part, int column, int slot)
    {
        var ghost = PartGhost.Show(part, column, slot);
        Change(() => ghost.Live()?.Object.Destroy());
        return ghost;
    }
}
