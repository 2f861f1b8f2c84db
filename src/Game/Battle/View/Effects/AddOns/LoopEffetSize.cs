namespace Keepfall.Game;

/// <summary>A pulse: grows while it fades in, vanishes, pauses and begins again. Each frame counts as one step of the fight clock.</summary>
public sealed class LoopEffetSize : Component
{
    bool isColling;
    float collTimer;

    public float minSize, maxSize = 1, changeTime = 1, coolTime, currentSize;
    public SpriteVisual sprite = null!;

    protected override void OnFrame()
    {
        var step = QelFixedUpdateManager.deltaTime;
        if (isColling)
        {
            isColling = collTimer < coolTime;
            collTimer = isColling ? collTimer + step : 0;
        }
        else
        {
            isColling = currentSize >= maxSize;
            Transform.LocalScale = new(isColling ? 0 : currentSize);
            currentSize = isColling ? minSize : currentSize + (maxSize - minSize) / changeTime * step;
        }
        sprite.Color = sprite.Color.WithAlpha(currentSize / maxSize);
    }
}
