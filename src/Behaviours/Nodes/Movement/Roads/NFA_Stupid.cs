using System.Collections;

namespace Keepfall.Game;

/// <summary>Confuses a hero for a time: its player can't move it, and it stands and walks at random on its ground.</summary>
public sealed class NFA_Stupid : NFActionParam
{
    /// <summary>Seconds into the fight before which it doesn't wander.</summary>
    const int WanderStart = 3;

    [NFReads<NFUnitInfo>(Needed = true)] public string? opUnit;

    /// <summary>Seconds. A pause or a walk that has begun is finished first.</summary>
    [NFFormula(Needed = true)] public string? time;

    static float StepLength => QelFixedUpdateManager.deltaTime;

    public override void MyStart(object? arg)
    {
        base.MyStart(arg);
        var seconds = Evaluate(time);
        if (UnitAt(opUnit) is not { } target || !(seconds > 0))
        {
            MyStop();
            return;
        }
        var isPlayers = NFController.HeroOf(target.GetInfo()) is not null;
        if (isPlayers)
        {
            GameWidget.instance?.SetMoveControl(false);
            Life.OnEnd(static () => GameWidget.instance?.SetMoveControl(true));
        }
        if (target is NFRole hero && (isPlayers || hero.isAI)) Life.Run(hero, Wander(hero, seconds));
        else Life.After(target, seconds, MyStop);
    }

    IEnumerator Wander(NFRole hero, float timeLeft)
    {
        while (timeLeft > 0)
        {
            yield return null;
            timeLeft -= StepLength;
            if (NFFightSync.current!.startCountdown < WanderStart) continue;
            if (NFFight.current!.fightEnd) break;
            foreach (var _ in Keep(0, RandomRange(.1f, 1))) yield return null;

            // Toward the middle, and at most half the ground's width: it never walks off.
            var ground = hero.team!.down?.nfCollider.colls is [var shape, ..] ? shape.Bounds : default;
            var longest = ground.Width / 2 / MathF.Max(hero.moveSpeed, 1);
            foreach (var _ in Keep(hero.Transform.Position.X > ground.Center.X ? -1 : 1, RandomRange(longest / 2, longest))) yield return null;
        }
        MyStop();

        IEnumerable Keep(int direction, float seconds)
        {
            for (; seconds > 0; seconds -= StepLength)
            {
                yield return null;
                timeLeft -= StepLength;
                hero.Move(direction);
            }
        }
    }
}
