using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The script of a guide. What it changes it hands to <see cref="Change"/>, which puts it back when the guide ends. All its waits end by themselves
/// when they can't be fulfilled any more.
/// </summary>
public abstract class NoviceBase
{
    /// <summary>Seconds within which a screen, panel or fight comes after the click that opens it.</summary>
    const float ComingTime = 10;

    /// <summary>Seconds on another screen after which the player isn't on his way any more.</summary>
    const float AwayTime = 3;

    public GuideEnd Ended { get; private set; }

    /// <summary>What the player has to do now.</summary>
    public GuideWait? Waiting
    {
        get => field is { Over: false } ? field : null;
        private set;
    }

    /// <summary>Whether all that the guide needs is there: it can be afforded, reached, filled. If not, it waits for its next chance.</summary>
    public virtual bool CanStart => true;

    /// <summary>It starts in a fight, and nowhere else.</summary>
    public virtual bool InFight => false;

    /// <summary>The guide goes on after a fight. Otherwise it ends with it.</summary>
    public virtual bool OutlivesFight => false;

    public virtual bool AsksBeforeSkip => false;

    protected static NoviceC Canvas => Novice.instance!.Canvas;

    protected static ZUITool Ui => ZUITool.instance!;

    protected static ZUserData Player => ZUserData.instance!;

    public abstract IEnumerator MainTask();

    /// <summary>Goes where the guide would have led, when it was skipped or has given up.</summary>
    public virtual void LeadOn() { }

    /// <summary>The first end counts.</summary>
    public void End(GuideEnd how)
    {
        if (Ended == GuideEnd.Running) Ended = how;
    }

    /// <inheritdoc cref="GuideChanges.Add"/>
    protected static Action Change(Action undo, bool outlivesFight = false) => Novice.instance!.Changes.Add(undo, outlivesFight);

    /// <summary>Stops the fight's time until <see cref="ContinueGame"/>.</summary>
    protected static void PauseGame() => Novice.PauseGame();

    protected static void ContinueGame() => Novice.ContinueGame();

    /// <summary>Stops the monsters of the exploration.</summary>
    /// <returns>Lets them go on before the guide ends.</returns>
    protected static Action PauseWorld()
    {
        var world = NewPveManager.pveWorld;
        NewPveManager.PauseWorld(true);
        return Change(() =>
        {
            if (world is { isBreak: false }) NewPveManager.PauseWorld(false);
        });
    }

    /// <summary>Lets the player use everything, or nothing.</summary>
    protected static void Mask(bool on) => Canvas.SetMask(on);

    /// <summary>Says a line: its text, who speaks (0: the hero being played) and from where, with "$" between them.</summary>
    /// <param name="about">Put in place of "{0}".</param>
    protected static IEnumerator Talk(string line, string about = "") => Novice.ShowSpeak(line, about);

    /// <summary>Notes how far the player has come, by the step's six digits.</summary>
    protected static void Report(int step) => DataRangersTool.SaveGuidData(step);

    /// <summary>Points at a control and waits until the player has pressed it, by pointer or key. Its own action runs as always.</summary>
    protected IEnumerator Press(GuideTarget control) => Point(control, NWaitClickArea(control));

    /// <summary>The same for what a single press may not do: a card that is aimed, a choice that can be taken back.</summary>
    protected IEnumerator PressUntil(GuideTarget control, Func<bool> done) => Point(control, Wait(new() { IsOver = done, Guide = this, Target = control }));

    /// <summary>Points at the control that opens a screen, and waits for the screen.</summary>
    protected IEnumerator PressFor<T>(GuideTarget control) where T : ZWidget<T>
    {
        yield return Point(control, NWaitClickArea(control, static () => ZWidget<T>.instance is not null));
        yield return NWaitLoadComplete<T>();
    }

    static IEnumerator Point(GuideTarget control, GuideWait wait)
    {
        Canvas.ShowFingerPoint(control);
        Canvas.Light(control, usable: true);
        yield return wait;
        HideHints();
    }

    /// <summary>Has the player drag something until it has got there.</summary>
    protected IEnumerator Drag(GuideTarget from, GuideTarget to, Func<bool> done)
    {
        Canvas.ShowFingerDrag(from, to);
        Canvas.Light(from, usable: true, to);
        yield return NWaitDragArea(from, to, done);
        HideHints();
    }

    /// <summary>Has the player aim a card of the fight, which is ready at once and can't miss.</summary>
    /// <param name="goOn">Ends a standstill in which the hero may not cast.</param>
    protected IEnumerator Aim(SkillItem card, Transform at, Action? goOn = null)
    {
        if (GameWidget.Hero is not { } hero || card.skillInfo is not { } skill) yield break;
        hero.SetEnergy(Math.Max(hero.energy, skill.cost + 1));
        card.EndCoolDown();
        var used = false;
        NFController.current!.RestartSkillTask(skillID: skill.id, overTask: () =>
        {
            used = true;
            goOn?.Invoke();
            return at.Position.XY();
        });
        Change(static () => NFController.current?.OnNewGuideCheckSkill = null);
        yield return Drag(card, new(at), () => used);
    }

    /// <summary>Explains something that keeps its full light meanwhile.</summary>
    /// <param name="about">Put in place of "{0}".</param>
    protected static IEnumerator Explain(GuideTarget what, string line, string about = "")
    {
        Canvas.ShowBreathImage(what);
        yield return Talk(line, about);
        Canvas.CloseBreathImage();
    }

    protected static void HideHints()
    {
        Canvas.HiddenFinger();
        Canvas.HiddenMan();
    }

    /// <summary>Waits for something that comes by itself.</summary>
    /// <param name="limit">Seconds until the guide gives up.</param>
    protected GuideWait Until(Func<bool> done, float limit = ComingTime) => Wait(new() { IsOver = done, Guide = this, Limit = limit });

    /// <summary>Waits for the player, but goes on without him after some seconds.</summary>
    /// <param name="key">A key that does it.</param>
    protected GuideWait Within(float seconds, Func<bool> done, Key key = default)
    {
        var left = seconds;
        return Wait(new() { IsOver = () => done() || (left -= Time.Delta) <= 0, Guide = this, Key = key });
    }

    /// <summary>Waits until the home screen has shown all that it shows by itself. The player can answer it.</summary>
    protected IEnumerator WaitMainWightShowEnd() =>
        WaitUntilFree(static () => MainWidget.instance is { isStartShowEnd: true } && Ui.IsAllSCanvasHidden(), static () => MainWidget.instance is null);

    /// <summary>Waits until nothing covers a screen. The player can answer what does; if that leads him elsewhere, the guide ends.</summary>
    protected IEnumerator WaitUntilFree(Func<bool> isFree, Func<bool> isElsewhere)
    {
        var away = 0f;
        Mask(false);
        yield return Until(() => isFree() || (away = isElsewhere() && !GuideWait.IsLoading ? away + Time.Delta : 0) > AwayTime, float.PositiveInfinity);
        Mask(true);
        if (away <= AwayTime) yield break;
        End(GuideEnd.GaveUp);
        yield return null;
    }

    /// <summary>Waits for a click anywhere, Space or Enter.</summary>
    protected GuideWait NWaitClick()
    {
        Mask(true);
        return Wait(new() { IsOver = Canvas.TakeClick, Guide = this, Key = Key.Space });
    }

    /// <param name="or">What the press brings about, if that may come about in another way.</param>
    protected GuideWait NWaitClickArea(GuideTarget control, Func<bool>? or = null)
    {
        CheckIsControl(control);
        var pressed = false;
        var watch = control.Object.Add<PressWatch>();
        watch.Pressed += () => pressed = true;
        Change(() => watch.Live()?.Destroy());
        return Wait(new() { IsOver = () => pressed || or?.Invoke() == true, Guide = this, Target = control });
    }

    protected GuideWait NWaitDragArea(GuideTarget item, GuideTarget target, Func<bool> done)
    {
        CheckIsControl(item);
        if (!item.Object.FindAllBelow<Component>().Exists(static part => part is IDrag)) Log.Error("非可拖拽对象:" + item.Object.Path);
        return Wait(new() { IsOver = done, Guide = this, Target = item, To = target });
    }

    static void CheckIsControl(GuideTarget target)
    {
        if (target.Object.Transform is not UiRect) Log.Error("非UI对象:" + target.Object.Path);
    }

    /// <summary>Waits for an event of <see cref="NoviceES"/>.</summary>
    protected GuideWait NWaitEvent(byte eventType, float limit = ComingTime)
    {
        var happened = false;
        NoviceES.AddEventListener(eventType, Hear);
        Change(() => NoviceES.RemoveListener(eventType, Hear));
        return Until(() => happened, limit);

        void Hear() => happened = true;
    }

    /// <summary>Waits until a screen is there and has been drawn once.</summary>
    protected GuideWait NWaitLoadComplete<T>() where T : ZWidget<T> => Until(static () => ZWidget<T>.instance is { Running: true });

    internal GuideWait Wait(GuideWait wait) => Waiting = wait;
}
