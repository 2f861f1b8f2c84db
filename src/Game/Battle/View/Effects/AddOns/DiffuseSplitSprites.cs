using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows parts of one picture in turn.</summary>
public sealed class DiffuseSplitSprites : Component
{
    /// <summary>Size and lower left corner of a part, as shares of the picture.</summary>
    [Authored]
    public sealed class Data
    {
        public Vector2 tiling = Vector2.One, offset;
    }

    int index = -1;
    float lastTime;

    public SpriteVisual render = null!;
    public Data[] datas = [];

    /// <summary>Seconds for each part.</summary>
    public float changeTime;

    protected override void OnFrame()
    {
        if (datas.Length == 0 || Time.Now - lastTime <= changeTime) return;
        lastTime = Time.Now;
        index = (index + 1) % datas.Length;
        render.Repeats = datas[index].tiling;
        render.Offset = datas[index].offset;
    }
}
