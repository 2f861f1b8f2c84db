namespace Keepfall.Game;

/// <summary>The script of a portal or a rush drum.</summary>
public interface ICastleCoreSceneItem
{
    /// <summary>Sets it up, hidden.</summary>
    void InitSceneItem();

    void ShowSceneItem();

    void HiddenSceneItem();
}
