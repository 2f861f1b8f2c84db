namespace Keepfall.Bench;

/// <summary>A step with 1,000 trees that switch once a second, against one with 200 trees that switch five times as often: what rests costs nothing.</summary>
sealed class RunningTrees : IComparison
{
    readonly Trees many = new(1000, 1);
    readonly Trees few = new(200, .2f);

    public double Limit => 3;

    public double? BytesLimit => 0;

    public void Ours() => many.Step(25);

    public void Theirs() => few.Step(25);
}
