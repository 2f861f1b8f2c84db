/*
 * Switches a channel tab's marker and text colour whenever its button status changes, on top of
 * what the base button does.
 */
namespace Keepfall.Game;

/// <summary>The tab of a channel.</summary>
public sealed class ChatBtnItem : CButton<ChatBtnItem>
{
    public BtbType currentType;
    public SceneObject selected = null!;
    public Label myText = null!;

    Color unselectedColor;

    public override void SetStatus(Status status)
    {
        base.SetStatus(status);
        selected.Active = status == Status.Selected;
        myText.Color = selected.Active ? Color.White : unselectedColor;
    }

    protected override void OnWake()
    {
        base.OnWake();
        // Read before SetStatus can paint the label white, or the original colour would be lost.
        unselectedColor = myText.Color;
    }
}
