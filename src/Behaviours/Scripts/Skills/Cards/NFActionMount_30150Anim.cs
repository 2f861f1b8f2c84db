namespace Keepfall.Game;

/// <summary>Tints the rig on this object, so that several units can share one white drawing.</summary>
public sealed class NFActionMount_30150Anim : NFActionMount_PlayAnim
{
    public Color color = Color.White;

    public override void Init()
    {
        SetColor();
        base.Init();
    }

    void SetColor() => Get<Visual>()?.Color = color;
}
