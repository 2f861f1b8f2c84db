/*
 * Reads the game setting that _ConstType selects, afresh on each call. A choice without a setting
 * gives 0.
 */
namespace Keepfall.Game;

/// <summary>A number of the game's configuration.</summary>
public sealed class NFCL_GetConstFloatParam : NFCollecterRead<float>
{
    public enum ConstType
    {
        风最大作用时长,
    }

    [NFParam] public ConstType _ConstType;

    public override float GetVal() => _ConstType == ConstType.风最大作用时长 ? GamePara.windMaxAffectTime : 0;
}
