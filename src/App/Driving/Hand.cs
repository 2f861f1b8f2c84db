using System.Numerics;
using Keepfall.Engine;

namespace Keepfall.Driving;

/// <summary>Moves the mouse and presses keys, through the same reports as the window.</summary>
sealed class Hand(GameHost game)
{
    /// <summary>Seconds within which a target must become reachable.</summary>
    const double Patience = 10;

    /// <summary>Seconds after each input, in which the game reacts.</summary>
    const double Pause = .15;

    const double DragSeconds = .3;

    /// <summary>Waits until the target can be reached and has stopped moving, and returns the point to press.</summary>
    public async Task<Vector2> Aim(Target target)
    {
        // Frames without movement that are enough, and frames after which a target that never stops is pressed all the same.
        const int RestFrames = 3, RestlessFrames = 60;
        Vector2? point = null;
        int reachable = 0, resting = 0;
        var found = await game.Within(Patience, () =>
        {
            var before = point;
            point = target.Reach(new Sight());
            reachable = point is null ? 0 : reachable + 1;
            resting = (point - before)?.Length() < 1 ? resting + 1 : 0;
            return resting >= RestFrames || reachable >= RestlessFrames;
        });
        return found ? point!.Value : throw new StepFailedException(target.WhyNot(new Sight()));
    }

    public async Task Click(Target target, double holdSeconds = 0) => await Click(await Aim(target), holdSeconds);

    public async Task Click(Vector2 at, double holdSeconds = 0)
    {
        await Report(PointerEventKind.Down, at);
        await game.Wait(holdSeconds);
        await Report(PointerEventKind.Up, at);
        await game.Wait(Pause);
    }

    public async Task ClickTwice(Target target)
    {
        var at = await Aim(target);
        await Click(at);
        await Click(at);
    }

    /// <param name="holdSeconds">How long the pointer rests at the end before it lets go. Without a rest, lists keep scrolling.</param>
    public async Task Drag(Vector2 from, Vector2 to, double holdSeconds = Pause)
    {
        await Report(PointerEventKind.Down, from);
        var start = Time.ExactUnscaled;
        for (var part = 0.0; part < 1; part = (Time.ExactUnscaled - start) / DragSeconds)
            await Report(PointerEventKind.Move, Vector2.Lerp(from, to, (float)part));
        await Report(PointerEventKind.Move, to);
        await game.Wait(holdSeconds);
        await Report(PointerEventKind.Up, to);
        await game.Wait(Pause);
    }

    /// <summary>Presses the keys together.</summary>
    public async Task Press(Key[] keys, double holdSeconds = 0)
    {
        PlayerPress.Note(isDown: true);
        foreach (var key in keys) Keys.Report(key, down: true);
        await game.Frame;
        await game.Wait(holdSeconds);
        foreach (var key in keys) Keys.Report(key, down: false);
        await game.Wait(Pause);
    }

    public async Task Type(string text)
    {
        if (TextInput.User is null) throw new StepFailedException("no input field has the focus: click one first");
        TextInput.Type(text);
        await game.Wait(Pause);
    }

    NextFrame Report(PointerEventKind kind, Vector2 at)
    {
        if (kind != PointerEventKind.Move) PlayerPress.Note(kind == PointerEventKind.Down);
        Pointer.Report(new(kind, at));
        return game.Frame;
    }
}
