using System.Numerics;

namespace Keepfall.Game;

/// <summary>A name label that can be moved out of the way.</summary>
public sealed class NameShow : Component
{
    /// <summary>Templates may set it, but nothing reads it.</summary>
    public SceneObject? template;

    /// <param name="pos">How far, in world units.</param>
    public void ChangeNamePos(Vector3 pos) => Transform.Position += pos;
}
