namespace Keepfall.ContentBuilder;

/// <summary>Another name for an asset of the same bundle. The name "*" stands for all of a folder.</summary>
/// <param name="Of">"folder/name".</param>
public sealed record Copy(string Name, string Of, SourceFile Source, int Line)
{
    bool IsFolder => Name == "*";

    /// <summary>The same assets under their new names. The bundle stores their data once.</summary>
    public IReadOnlyList<Product> Find(IEnumerable<Product> products) =>
    [
        .. from product in products
           where IsFolder ? Of == product.Folder + "/*" : Of.Equals($"{product.Folder}/{product.Name}", StringComparison.OrdinalIgnoreCase)
           select product with { Folder = Source.Folder, Name = IsFolder ? product.Name : Name, Source = Source, Line = Line },
    ];
}
