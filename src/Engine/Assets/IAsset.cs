namespace Keepfall.Engine;

/// <summary>Something loaded from a bundle. Immutable and shared.</summary>
public interface IAsset
{
    string Name { get; }
}
