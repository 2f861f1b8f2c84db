namespace Keepfall.Game;

/// <summary>Plays a knock-out show for this hero on request, whether or not it has fallen, and leaves the scenery half dark.</summary>
public sealed class NFRoleDieSlowShow : Component
{
    const float ShowTime = 1.5f;

    /// <summary>Seconds from the end of the slow motion to the KO effect.</summary>
    const float BeforeKo = .5f;

    static readonly Color Dark = new(.1f, .1f, .1f), HalfDark = new(.5f, .5f, .5f);

    public void StartShow()
    {
        if (NFFight.current is not { } fight) return;
        var hero = Object.FindAbove<NFRole>();
        fight.StartRoutine(fight.SlowDown(new(fight.Object, darkens: false), ShowTime));
        fight.StartRoutine(NFFight.BoomTask(hero, follows: false));
        fight.StartRoutine(NFFight.KOTask(ShowTime + BeforeKo, hero));
        BgLoad.current?.Shade(Dark, rise: .6f, hold: 1.2f, fall: .4f, HalfDark);
    }
}
