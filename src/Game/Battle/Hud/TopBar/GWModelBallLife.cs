/*
 * Sends dead-ball marks to the player's own display or the opponent's, and shows their common
 * parent only if GamePara.CREATE_DEADBALL is set when Init runs.
 */
namespace Keepfall.Game;

/// <summary>The goals of a dead-ball fight, for both players.</summary>
public sealed class GWModelBallLife : Component
{
    public GWModelBallLifeShow selfLifeGo = null!, otherLifeGo = null!;
    public SceneObject ballLifeGo = null!;

    public void Init() => ballLifeGo.Active = GamePara.CREATE_DEADBALL;

    public void Hide()
    {
        selfLifeGo.Hide();
        otherLifeGo.Hide();
    }

    public void SetShow(bool isSelf, int index, bool win) => (isSelf ? selfLifeGo : otherLifeGo).Show(index, win);
}
