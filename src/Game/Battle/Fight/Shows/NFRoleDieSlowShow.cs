namespace Keepfall.Game;

/// <summary>Plays the fight's knock-out show for this hero on request, whether or not it has fallen, and leaves the scenery half dark.</summary>
public sealed class NFRoleDieSlowShow : Component
{
    const float ShowTime = 1.5f;

    public void StartShow() => NFFight.current?.StartRoutine(NFFight.current.ShowDieTask(Object.FindAbove<NFRole>(), ShowTime, 0, Dim));

    static void Dim() => World.Find<BgLoad>()?.Get<AddColorControl>()?.Color = new(.5f, .5f, .5f);
}
