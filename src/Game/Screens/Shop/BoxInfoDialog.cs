using System.Numerics;

namespace Keepfall.Game;

/// <summary>What can be in a chest.</summary>
[Placeholder("chests")]
public sealed class BoxInfoDialog : Component
{
    /// <summary>As for <see cref="ToolInfoDialog"/>.</summary>
    public static QelEvent<float>? flushEvent;
    public static QelEvent? onClose;

    public int boxId { get; private set; }

    /// <param name="extraPrize">Items with their least and most counts that the chest holds besides.</param>
    public void Load(int boxId, Vector3 position, List<(int, int, int)>? extraPrize) => this.boxId = boxId;
}
