/*
 * Reassigns the whole colour every late frame, so alpha follows too.
 */
namespace Keepfall.Game;

/// <summary>Copies another text's colour.</summary>
public sealed class TextSameColor : Component
{
    public Label target = null!;

    protected override void OnLateFrame() => Get<Label>()!.Color = target.Color;
}
