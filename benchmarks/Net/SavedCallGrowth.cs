namespace Keepfall.Bench;

/// <summary>A call that changes the player among 10,000 players against the same among 100.</summary>
sealed class SavedCallGrowth : IComparison, IDisposable
{
    readonly SavingServer many = new(10_000), few = new(100);

    public bool InOtherPrograms => true;

    public double Limit => 1.2;

    public void Ours() => many.Buy();

    public void Theirs() => few.Buy();

    public void Dispose()
    {
        many.Dispose();
        few.Dispose();
    }
}
