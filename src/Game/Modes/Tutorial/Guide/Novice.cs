using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Runs guides, one after the other: asks which is due, plays its script, records it, asks again. It lives beside the UI manager and outlives all scenes.
/// </summary>
public sealed partial class Novice : QelSingleton<Novice>
{
    /// <summary>Seconds after a guide in which the screen that it leads to may open.</summary>
    const float AfterGuides = .4f;

    /// <summary>The guides that have given up once. The next time they are recorded.</summary>
    [OfPlayer] static HashSet<int> gaveUp = [];

    Routine? routine, script;
    NoviceBase? step;
    NFFight? fight;
    NoviceC? canvas;
    bool isLooking;

    public static Novice? instance => current;

    /// <summary>The guide that runs, or ran last; -1 when none was due.</summary>
    public int currentGuideId { get; private set; }

    /// <summary>The overlay; made on first use.</summary>
    public NoviceC Canvas => canvas = canvas.Live() ?? Assets.Load<Template>("ui", "novice", "NoviceCanvas").Create(Object).Get<NoviceC>()!;

    public GuideChanges Changes { get; } = new();

    /// <summary>What the running guide waits for the player to do.</summary>
    public GuideWait? Waiting => step?.Waiting;

    /// <summary>The player can do nothing but follow the guide.</summary>
    public bool BlocksScreen => step is not null && Canvas.Blocks;

    /// <summary>A guide leads the player, the next one is being looked for, or somebody talks.</summary>
    public bool IsBusy => step is null && (IsRunning || isLooking) || canvas.Live() is { Blocks: true };

    /// <summary>Somebody says something in the upper half of the screen.</summary>
    public bool TalksAbove => canvas.Live() is { textParent.Object: { ActiveInScene: true, Rect.AnchoredPosition.Y: > 0 } };

    bool IsRunning
    {
        get;
        set
        {
            field = value;
            // The dialogs that a guide opens and closes mustn't start the next one.
            CheckChildrenHidden.current?.checking = !value;
        }
    }

    /// <summary>Whether a guide could start.</summary>
    public static bool JudgeNoviceIsNotRunning() => current is { Running: true, IsRunning: false };

    /// <summary>Ends the running guide and starts this one; -1 takes whichever is due, as soon as nothing is in its way.</summary>
    public static void StartNovice(int guiderID)
    {
        if (current is not { Running: true } novice) return;
        novice.Close();
        novice.routine = novice.StartRoutine(novice.MainTask(guiderID));
    }

    /// <summary>Stops the guide where it is, without recording it, and leaves nothing of it behind.</summary>
    public void Close()
    {
        routine?.Stop();
        talk?.Stop();
        EndStep();
        IsRunning = isLooking = false;
    }

    /// <summary>Ends the running guide as if it had been finished, after asking where it wants that.</summary>
    public void Skip()
    {
        if (step is not { } skipped) return;
        if (skipped.AsksBeforeSkip) Canvas.AskToSkip(() => skipped.End(GuideEnd.Skipped));
        else skipped.End(GuideEnd.Skipped);
    }

    protected override void OnFrame()
    {
        // A fight that ends takes along what the guide has changed in it.
        var now = NFFight.current is { fightEnd: false } running ? running : null;
        if (fight is not null && now != fight && step is not null)
        {
            Changes.UndoFight();
            if (!step.OutlivesFight) step.End(GuideEnd.GaveUp);
        }
        fight = now;
    }

    protected override void OnDisable() => Close();

    IEnumerator MainTask(int guide)
    {
        if (guide == NO_GUIDE) yield return AwaitDue();
        if (guide == NO_GUIDE) currentGuideId = NO_GUIDE;
        while (guide != NO_GUIDE)
        {
            currentGuideId = guide;
            if (!Steps.TryGetValue(guide, out var make))
            {
                Log.Error("错误的GuidID = " + guide);
                break;
            }
            IsRunning = true;
            step = make();
            var played = step;
            yield return Play(played);
            var recorded = played.Ended is GuideEnd.Done or GuideEnd.Skipped || !gaveUp.Add(guide);
            if (recorded) RecordGuiderID(guide);
            EndStep();
            if (played.Ended != GuideEnd.Done) played.LeadOn();
            guide = NO_GUIDE;
            if (recorded)
            {
                // What is due depends on where that leads.
                do yield return null;
                while (GuideWait.IsLoading);
                yield return FindDue();
            }
            if (guide != NO_GUIDE) continue;
            yield return new WaitSeconds(AfterGuides);
            // The screen of the next one may have opened meanwhile.
            if (recorded) yield return FindDue();
        }
        IsRunning = false;

        IEnumerator AwaitDue()
        {
            do
            {
                yield return new FreeMoment(ByItself.Guide);
                isLooking = true;
                yield return FindDue();
                isLooking = false;
            }
            while (guide != NO_GUIDE && !FreeMoment.IsNow(ByItself.Guide));
        }

        IEnumerator FindDue()
        {
            guide = NO_GUIDE;
            // Home asks by itself as soon as it has shown what is new.
            if (MainWidget.instance is { isStartShowEnd: false }) yield break;
            var due = GetGuiderID(false);
            yield return due;
            guide = due.data as int? ?? NO_GUIDE;
        }
    }

    /// <summary>Returns when the script has ended, was ended, or has failed.</summary>
    IEnumerator Play(NoviceBase guide)
    {
        Canvas.SetMask(true);
        Canvas.ShowPassButton();
        script = StartRoutine(Script());
        while (script.Running && guide.Ended == GuideEnd.Running) yield return null;
        guide.End(GuideEnd.GaveUp);

        IEnumerator Script()
        {
            yield return guide.MainTask();
            guide.End(GuideEnd.Done);
        }
    }

    void EndStep()
    {
        script?.Stop();
        step = null;
        Changes.UndoAll();
        canvas.Live()?.Object.Destroy();
        canvas = null;
    }
}
