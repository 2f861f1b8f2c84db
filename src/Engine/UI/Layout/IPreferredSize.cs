using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Reports a preferred size to layouts and size fitters.</summary>
public interface IPreferredSize
{
    /// <summary>The size it wants; a height may depend on the width it has now.</summary>
    Vector2 PreferredSize { get; }
}
