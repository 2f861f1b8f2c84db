namespace Keepfall.Game;

/// <summary>Base of the effects that play animations of a rig.</summary>
public abstract class RigEffect : FightEffect
{
    /// <summary>Defaults to the first skeleton below the effect.</summary>
    public Skeleton? skeleton;

    protected Skeleton Rig => skeleton ??= Object.FindBelow<Skeleton>(inactiveToo: true)!;

    public override void SetOrderLayer(int order) => SortAll(order);

    /// <summary>Plays an animation once and then calls back; at once when the rig lacks it, so that the effect still ends.</summary>
    protected void PlayOnce(int track, string animation, Action done, bool backwards = false)
    {
        if (Rig.Play(track, animation) is not { } playing)
        {
            done();
            return;
        }
        if (backwards)
        {
            playing.Speed = -1;
            playing.Time = playing.Last;
        }
        playing.Passed += _ => done();
    }
}
