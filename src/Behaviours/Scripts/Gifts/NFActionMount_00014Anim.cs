namespace Keepfall.Game;

/// <summary>Plays each animation that the hen asks for once. Only her death keeps its last frame.</summary>
[Needs("生成")]
public sealed class NFActionMount_00014Anim : UnitScript
{
    const int Track = 0;

    public Skeleton skeletonAnim = null!;

    /// <summary>Whether the hen lays eggs.</summary>
    public bool creat;

    protected override void Wake() => unit.OnPlayAnim += (name, _, _, _, _) =>
    {
        skeletonAnim.Play(Track, name);
        if (name != "die1") skeletonAnim.QueueNothing(Track);
    };

    protected override void Begin() => unit.SetP("生成", creat);
}
