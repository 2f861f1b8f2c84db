namespace Keepfall.Game;

/// <summary>Notes that the player has come to a step of the tutorial.</summary>
public sealed class VEffectGuidLog : VEffectBase
{
    public int guidId;

    public override ValueTask Play()
    {
        DataRangersTool.SaveGuidData(guidId);
        return default;
    }

    public override string GetName() => $"埋点 : {guidId}";
}
