namespace Keepfall.Game;

/// <summary>Shows its pictures until it is stopped.</summary>
public sealed class SpriteEffectShadow : FightEffect
{
    public override void MyStop() => End();
}
