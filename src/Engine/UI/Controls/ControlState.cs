/*
 * States that Control works out and ControlFace draws; Disabled outranks Pressed.
 */
namespace Keepfall.Engine;

public enum ControlState
{
    /// <summary>
    /// Stays first: as zero it is a new control's state.
    /// </summary>
    Normal,
    Pressed,
    Disabled,
}
