namespace Keepfall.Engine;

/// <summary>Something loaded from a bundle. Nobody changes it, so all who use it share it.</summary>
public interface IAsset
{
    string Name { get; }
}
