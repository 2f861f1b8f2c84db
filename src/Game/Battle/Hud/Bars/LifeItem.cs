namespace Keepfall.Game;

/// <summary>A life icon that is on or off.</summary>
public sealed class LifeItem : Component
{
    public Sprite imgLifeOn = null!, imgLifeOff = null!;
    public Image imgLife = null!;

    [RunTime] public bool isLive { get; private set; } = true;

    public void SetIsLive(bool isLive)
    {
        this.isLive = isLive;
        imgLife.Sprite = isLive ? imgLifeOn : imgLifeOff;
    }
}
