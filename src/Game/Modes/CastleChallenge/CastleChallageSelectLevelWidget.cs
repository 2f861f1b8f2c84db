namespace Keepfall.Game;

/// <summary>The map of the castle challenge's levels.</summary>
[Placeholder("castle challenge")]
public sealed class CastleChallageSelectLevelWidget : ZWidget<CastleChallageSelectLevelWidget>, IJumpTarget
{
    /// <summary>1 goes on to the cards with which the player fights.</summary>
    public void Arrive(SystemType system, string[] parameters)
    {
        if (parameters.Number() == 1) ZUITool.instance?.ShowWidget("CastleChallageSettingWidget");
    }
}
