namespace Keepfall.Game;

/// <summary>Scrolls the pictures of background layers sideways, each at its own rate.</summary>
public sealed class BackImageMoveControl : Component
{
    public ChildImageStruct[] allChilds = [];

    /// <summary>In picture widths a frame.</summary>
    public float Speed { get; set; }

    [Authored]
    public sealed class ChildImageStruct
    {
        public SpriteVisual spriteRenderer = null!;
        public float speedRate = 1;

        /// <summary>In picture widths.</summary>
        public float offset;
    }

    protected override void OnFrame()
    {
        foreach (var layer in allChilds)
        {
            layer.offset = (layer.offset + Speed * layer.speedRate) % 1;
            layer.spriteRenderer.Offset = new(layer.offset, 0);
        }
    }
}
