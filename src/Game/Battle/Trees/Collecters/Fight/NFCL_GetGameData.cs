/*
 * Reads one fact about the fight or the owning unit as text, chosen by dataType.
 */
namespace Keepfall.Game;

public sealed class NFCL_GetGameData : NFCollecterRead<string?>
{
    public enum GetDataType
    {
        FightType = 1,
        销毁Tag,
    }

    /// <summary>
    /// The enum starts at 1, so an unset field matches no case and GetVal returns null.
    /// </summary>
    [NFParam] public GetDataType dataType;

    /// <summary>
    /// The running fight's type comes before the one in the user data, which serves while there is
    /// no fight.
    /// </summary>
    public override string? GetVal() => dataType switch
    {
        GetDataType.FightType => NFFight.current?.fightType ?? ZUserData.instance?.fightType,
        GetDataType.销毁Tag => owner.GetUnit().tempDesEvent?.tags.ToString(),
        _ => null,
    };
}
