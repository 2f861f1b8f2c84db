namespace Keepfall.Game;

/// <summary>
/// Makes a <see cref="RandomSeed"/> or draws from one. A new one differs between the clients until a synchronised node sends it. Its bounds are
/// kept in thousandths, and so are its integer draws.
/// </summary>
public sealed class NFA_OperationRandomSeed : NFInstantAction
{
    public enum OperationType
    {
        创建一个Float范围的RandomSeed,
        创建一个Int范围的RandomSeed,
        通过RandomSeed获取一个随机Int,
        通过RandomSeed获取一个随机Float,
        通过RandomSeed创建一个随机Int集合,
        通过RandomSeed创建一个随机Float集合,
    }

    [NFParam] public OperationType operationTypep;
    [NFFormula] public string? inMin, inMax;
    [NFReads<RandomSeed>] public string inRandomSeed = "";

    /// <summary>Index of the draw, or of a list's first draw. Defaults to the next draw, or to 0 for a list.</summary>
    [NFFormula] public string? inIndex;

    /// <summary>Index at which a list ends, exclusive.</summary>
    [NFFormula] public string? inLength;

    [NFWrites<RandomSeed>] public string? outRandomSeed;
    [NFWrites<int>] public string? outInt;
    [NFWrites<float>] public string? outFloat;
    [NFWrites<List<int>>] public string? outIntList;
    [NFWrites<List<float>>] public string? outFloatList;

    RandomSeed Seed => Require<RandomSeed>(inRandomSeed);

    int Index => (int)Evaluate(inIndex);

    IEnumerable<int> Indices => Enumerable.Range(Index, Math.Max(0, (int)Evaluate(inLength) - Index));

    protected override void Run(object? arg)
    {
        switch (operationTypep)
        {
            case OperationType.创建一个Float范围的RandomSeed: Create(Evaluate(inMin), Evaluate(inMax)); break;
            case OperationType.创建一个Int范围的RandomSeed: Create((int)Evaluate(inMin), (int)Evaluate(inMax)); break;
            case OperationType.通过RandomSeed获取一个随机Int: Write(outInt, inIndex.IsNullOrEmpty() ? Seed.GetRandomI() : Seed.GetRandomIByIndex(Index)); break;
            case OperationType.通过RandomSeed获取一个随机Float: Write(outFloat, inIndex.IsNullOrEmpty() ? Seed.GetRandomF() : Seed.GetRandomFByIndex(Index)); break;
            case OperationType.通过RandomSeed创建一个随机Int集合: Write(outIntList, Indices.Select(Seed.GetRandomIByIndex).ToList()); break;
            case OperationType.通过RandomSeed创建一个随机Float集合: Write(outFloatList, Indices.Select(Seed.GetRandomFByIndex).ToList()); break;
        }
    }

    void Create(float min, float max) => Write(outRandomSeed, new RandomSeed(FreshSeed(), Thousandths.Of(min), Thousandths.Of(max)));
}
