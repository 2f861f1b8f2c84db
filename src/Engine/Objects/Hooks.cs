namespace Keepfall.Engine;

/// <summary>The hooks that a component class overrides. Those it leaves alone are never called, so an idle component costs nothing in a frame.</summary>
[Flags]
public enum Hooks : ushort
{
    None = 0,
    Wake = 1,
    Enable = 2,
    Start = 4,
    Frame = 8,
    Motion = 16,
    LateFrame = 32,
    Disable = 64,
    Destroy = 128,
    ChildrenChanged = 256,
}
