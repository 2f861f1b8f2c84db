namespace Keepfall.Bench;

/// <summary>Two ways to do the same work, ours and the one it is measured against. Add a new one to the list in Program.cs.</summary>
interface IComparison
{
    /// <summary>The work is done by other programs, so that only the clock on the wall can tell how long it takes.</summary>
    bool InOtherPrograms => false;

    /// <summary>The most time that ours may take, as a part of theirs.</summary>
    double Limit { get; }

    /// <summary>The most memory that ours may allocate, as a part of theirs. Null where it isn't compared.</summary>
    double? BytesLimit => null;

    void Ours();

    void Theirs();
}
