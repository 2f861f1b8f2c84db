using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Something that knows how large it wants to be; layouts and size fitters ask it.</summary>
public interface IPreferredSize
{
    /// <summary>The size it wants; a height may depend on the width it has now.</summary>
    Vector2 PreferredSize { get; }
}
