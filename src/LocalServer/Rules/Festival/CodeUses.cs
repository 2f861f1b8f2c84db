namespace Keepfall.LocalServer;

/// <summary>How many players have used each of the owner's codes.</summary>
[SavedAs("code-uses")]
public sealed class CodeUses : SharedRecord
{
    public SortedDictionary<string, int> ByCode { get; } = [];
}
