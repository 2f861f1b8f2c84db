/*
 * Sends guidId on each play and completes at once; playing back sends it too.
 */
namespace Keepfall.Game;

/// <summary>Reports a tutorial step to analytics.</summary>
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
