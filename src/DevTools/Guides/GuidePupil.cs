/*
 * Plays the part of the user by reporting made-up pointer and key events. Follow looks about ten
 * times a second at what Novice is waiting for, and Obey picks the gesture for it: Press, Click,
 * Drag, or FightOn when the wait names neither target nor key. Each gesture runs to its end before
 * the next look, and a wait that is still there then is answered again.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Follows guides with mouse or keyboard, as somebody does who has never seen the game.</summary>
public sealed class GuidePupil : Component
{
    /// <summary>Without the mouse; otherwise without the keys.</summary>
    [RunTime] public bool keysAlone;

    /// <summary>Whether he does what a wait asks. Otherwise he only looks on.</summary>
    [RunTime] public Predicate<GuideWait> obeys = static _ => true;

    /// <summary>
    /// The last wait counted, so that one that lasts over many looks raises Met only once. Waits
    /// that obeys turns down count too.
    /// </summary>
    GuideWait? seen;

    /// <summary>How many waits it has come to.</summary>
    public int Met { get; private set; }

    protected override void OnStart() => StartRoutine(Follow());

    IEnumerator Follow()
    {
        while (true)
        {
            var wait = Novice.instance?.Waiting;
            if (wait is not null && wait != seen)
            {
                seen = wait;
                Met++;
            }
            if (wait is not null && obeys(wait)) yield return Obey(wait);
            yield return new WaitRealSeconds(.1f);
        }
    }

    /// <summary>
    /// Not an iterator itself: it reads positions at once and returns the routine for Follow to
    /// play. The order matters, as a wait with To also needs a Target, and keys are only considered
    /// without one.
    /// </summary>
    IEnumerator Obey(GuideWait wait)
    {
        if (wait.To is { } to) return Drag(wait.Target!.Screen.Center, to.Screen.Center);
        if (wait.Target is { } target)
        {
            // A target without a HotKey below it is clicked even with keysAlone.
            if (keysAlone && target.Object.FindBelow<HotKey>() is { } hotKey) return Press(hotKey.key);
            var place = target.Screen.Center;
            // Only reports the overlap; the click still follows and may hit the skip button.
            if (new GuideTarget(Novice.instance!.Canvas.passBtn) is { Shows: true, Screen: var skip } && skip.Contains(place))
                Log.Error($"the button that skips the guide lies over {target.Object.Path}");
            return Click(place);
        }
        if (wait.Key == Key.None) return FightOn();
        // Space is tapped, while other keys are held for half a second.
        if (keysAlone) return Press(wait.Key, wait.Key == Key.Space ? 0 : .5f);
        if (wait.Key == Key.Space) return Click(Screen.Size / 2);
        var pad = new GuideTarget(GameWidget.instance!.downUIController.moveController.Transform).Screen.Center;
        // W pulls the pad by 80 along y; whatever other key is asked for pulls it by 80 along x.
        return Drag(pad, pad + (wait.Key == Key.W ? new Vector2(0, 80) : new(80, 0)));
    }

    /// <summary>Plays a card, while the player is free to fight.</summary>
    IEnumerator FightOn()
    {
        if (Answer() is { } answer)
        {
            yield return Click(new GuideTarget(answer).Screen.Center);
            yield return new WaitRealSeconds(1);
        }
        // Checked after the panel has been answered, since that takes over a second and the fight
        // may have ended meanwhile.
        if (NFFight.current is not { fightEnd: false } || Novice.instance is not { BlocksScreen: false } || GameWidget.instance is not { } hud) yield break;
        SkillItem[] cards = [.. hud.downUIController.SkillItems.Values.Where(static card => !SkillItem.IsEmpty(card.skillId))];
        if (cards.Length == 0) yield break;
        // Stays on one card for 45 frames, then moves on: with four cards, frame 50 gives index 1
        // and frame 180 index 0 again.
        var card = cards[(int)(Time.Frame / 45 % cards.Length)];
        yield return keysAlone ? Press(card.Get<HotKey>()!.key) : Click(new GuideTarget(card.Transform).Screen.Center);
        yield return new WaitRealSeconds(.5f);
    }

    /// <summary>What closes a panel that has opened by itself.</summary>
    static Transform? Answer() =>
        (NewMasterDialog.current?.maskBut ?? NewPVEResult.instance?.btnClose ?? FunctionToUnlock.current?.closeBT ?? NewPveStarPrizeDialog.current?.closeBut
            ?? World.Find<StoryPanel>()?.Object.FindBelow<Button>())?.Transform;

    /// <summary>
    /// The frame between down and up lets the game see the key held. The routine must run to its
    /// end, or the key stays down.
    /// </summary>
    static IEnumerator Press(Key key, float seconds = 0)
    {
        Keys.Report(key, down: true);
        yield return null;
        yield return new WaitRealSeconds(seconds);
        Keys.Report(key, down: false);
        yield return null;
    }

    static IEnumerator Click(Vector2 at)
    {
        Pointer.Report(new(PointerEventKind.Down, at));
        yield return null;
        Pointer.Report(new(PointerEventKind.Up, at));
        yield return null;
    }

    /// <summary>
    /// Moves one twelfth of the way per frame, so step 3 is a quarter and step 12 lies exactly on
    /// the goal. The pointer then rests there for .4 seconds before release, which also holds the
    /// movement pad in its direction.
    /// </summary>
    static IEnumerator Drag(Vector2 from, Vector2 to)
    {
        const int Steps = 12;
        Pointer.Report(new(PointerEventKind.Down, from));
        for (var step = 1; step <= Steps; step++)
        {
            yield return null;
            Pointer.Report(new(PointerEventKind.Move, Vector2.Lerp(from, to, (float)step / Steps)));
        }
        yield return new WaitRealSeconds(.4f);
        Pointer.Report(new(PointerEventKind.Up, to));
        yield return null;
    }
}
