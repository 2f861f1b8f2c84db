namespace Keepfall.Bench;

/// <summary>A step of a fight with 300 units, against a tenth of the time that a step lasts.</summary>
sealed class UnitsStep : IComparison
{
    static readonly TimeSpan budget = TimeSpan.FromMilliseconds(4);

    Battlefield? field;

    public double Limit => 1;

    public double? BytesLimit => 0;

    public void Ours() => (field ??= new(300, 0)).Step(1);

    public void Theirs() => Cost.Spend(budget);
}
