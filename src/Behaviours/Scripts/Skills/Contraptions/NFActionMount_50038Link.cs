namespace Keepfall.Game;

/// <summary>Keeps the teapot's stream, which its tree creates, stretched to the friend it pours for.</summary>
[Needs(Target, Stream)]
public sealed class NFActionMount_50038Link : UnitScript
{
    const string Target = "目标单位", Stream = "生成粒子";

    protected override void OnFrame()
    {
        if (!Life.Alive || Need<NFUnitInfo>(Target) is not { destroyed: false, hidden: false, unit.heart: { } heart }) return;
        if (Need<FightEffect>(Stream).Live() is { } stream) Links.Stretch(stream, stream.Transform.Position, heart.Position);
    }
}
