/*
 * Shows one emote's icon and, when clicked, has the fight controller show that emote before it
 * tells the listeners of OnClickAction.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A button on the emote panel.</summary>
public sealed class InnerFightExpression : Component
{
    int _expressionId;

    public Button button = null!;
    public SceneObject picture = null!;

    public event Action? OnClickAction;

    public void Load(Hashtable row)
    {
        _expressionId = row.GetVal("id", 0);
        // A missing icon is allowed: the result is then null and the whole button is switched off
        // below.
        var icon = Assets.Load<Template>("expression", "expression", row.GetVal("prefabid", "") + "(Icon)", canNull: true)?.Create(picture);
        icon?.FindBelow<Skeleton>(inactiveToo: true)?.Transform.LocalScale = new(row.GetVal("scale", 1f));
        Object.Active = icon is not null;
    }

    protected override void OnWake() => button.Clicked += () =>
    {
        NFController.current?.ShowExpression(_expressionId);
        OnClickAction?.Invoke();
    };
}
