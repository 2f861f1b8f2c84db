namespace Keepfall.Game;

/// <summary>Marks an object with a tag that nodes and scripts search for.</summary>
public sealed class NFActionMount_Flag : Component
{
    public string tag = "";

    public Transform trans => Transform;
}
