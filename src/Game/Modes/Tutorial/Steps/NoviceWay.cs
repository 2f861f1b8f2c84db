using System.Collections;

namespace Keepfall.Game;

/// <summary>Base of the guides that lead from home or from the exploration map to another screen. Who was on the map comes back to it.</summary>
abstract class NoviceWay : NoviceExploration
{
    /// <summary>Seconds in which a screen has shown what it slides in.</summary>
    const float EntranceTime = .5f;

    protected readonly bool fromMap = NewPveWidget.instance is not null;

    public override bool CanStart => fromMap || MainWidget.instance is not null;

    public override bool OutlivesFight => false;

    protected static WaitSeconds Entrance => new(EntranceTime);

    /// <summary>Waits until nothing covers the screen any more. The player can answer what does.</summary>
    protected IEnumerator WaitUntilFree()
    {
        if (fromMap) yield return WaitForMap();
        else if (MainWidget.instance is not null) yield return WaitMainWightShowEnd();
    }

    /// <summary>Leaves the map, if it is open.</summary>
    /// <param name="step">Reported on the way.</param>
    protected IEnumerator GoHome(int step)
    {
        if (NewPveWidget.instance is not { topUI.backBT: { } back }) yield break;
        yield return PressFor<MainWidget>(back);
        Report(step);
        yield return WaitMainWightShowEnd();
    }

    /// <summary>From home to another screen.</summary>
    protected IEnumerator Enter<T>(SystemType system) where T : ZWidget<T>
    {
        yield return PressFor<T>(MainWidget.instance!.EntryOf(system)!);
        yield return Entrance;
    }

    /// <summary>Waits until the player has read a panel and closes it.</summary>
    protected IEnumerator LetClose(GuideTarget button, Func<bool> closed)
    {
        Mask(false);
        yield return Wait(new() { IsOver = closed, Guide = this, Target = button });
        Mask(true);
    }

    /// <summary>Opens the menu of the map if it is folded.</summary>
    protected static GuideTarget OfMenu(SceneObject entry)
    {
        if (!entry.ActiveInScene) NewPveWidget.instance!.SwitchMenu();
        return entry;
    }
}
