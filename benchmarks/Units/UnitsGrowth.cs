namespace Keepfall.Bench;

/// <summary>Steps with 600 units against twice as many with 300: one unit must not cost more among many.</summary>
sealed class UnitsGrowth : IComparison
{
    Battlefield? many, few;

    public double Limit => 1.3;

    public void Ours() => (many ??= new(600, 5000)).Step(10);

    public void Theirs() => (few ??= new(300, 10000)).Step(20);
}
