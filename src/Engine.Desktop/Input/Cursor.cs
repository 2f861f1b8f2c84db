using Microsoft.Xna.Framework.Input;

namespace Keepfall.Engine.Desktop;

/// <summary>Sets the mouse cursor by what is under it: a hand over controls, a caret over input fields.</summary>
sealed class Cursor
{
    SceneObject? over;
    MouseCursor shape = MouseCursor.Arrow;

    public void Follow()
    {
        if (Pointer.Over == over) return;
        over = Pointer.Over;
        var wanted = over?.FindAbove<Control>() switch
        {
            InputField => MouseCursor.IBeam,
            { Interactable: true } => MouseCursor.Hand,
            _ => MouseCursor.Arrow,
        };
        if (wanted == shape) return;
        shape = wanted;
        Mouse.SetCursor(shape);
    }
}
