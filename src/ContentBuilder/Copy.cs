namespace Keepfall.ContentBuilder;

/// <summary>Another name for an asset of the same bundle. The name "*" stands for all of a folder.</summary>
/// <param name="Of">"folder/name".</param>
public sealed record Copy(string Name, string Of, SourceFile Source, int Line)
{
    /// <summary>The same assets under their new names. They are stored once.</summary>
    public IReadOnlyList<Product> Find(IReadOnlyCollection<Product> products)
    {
        bool Means(Product product) => Name == "*" ? Of == product.Folder + "/*" : Of.Equals($"{product.Folder}/{product.Name}", StringComparison.OrdinalIgnoreCase);
        return [.. products.Where(Means).Select(product => product with { Folder = Source.Folder, Name = Name == "*" ? product.Name : Name, Source = Source, Line = Line })];
    }
}
