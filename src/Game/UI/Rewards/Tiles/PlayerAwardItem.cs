using System.Collections;

namespace Keepfall.Game;

/// <summary>One line of a ticker of winners.</summary>
public sealed class PlayerAwardItem : Component
{
    public Label playerName = null!, numText = null!;

    /// <summary>Called when the line is back at its start and can be reused.</summary>
    [RunTime] public Action<PlayerAwardItem>? animEnd;

    public void Load(Hashtable data)
    {
        playerName.Text = data.GetVal("name", "");
        numText.Text = "x" + data.GetVal("count", "");
    }

    public void MoveAnim(float startY, float targetY, float duration) => Object.Rect.Tween(Prop.AnchoredY, targetY, duration).With(Ease.Linear).WhenDone(() =>
    {
        Prop.AnchoredY.Set(Object.Rect, startY);
        animEnd?.Invoke(this);
    });
}
