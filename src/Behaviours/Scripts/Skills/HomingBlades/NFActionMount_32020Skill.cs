using System.Numerics;

namespace Keepfall.Game;

/// <summary>Gives a tree a fan of points, each one world unit from a centre.</summary>
public sealed class NFActionMount_32020Skill : UnitScript, IAddComponentToUnit
{
    /// <param name="para">The tree values with the centre, with the angles from the side's forward direction, and for the points.</param>
    public void AddFromTree(NFActionTree tree, string[] para)
    {
        var centre = Need<Vector3>(tree, para[0]);
        var forward = tree.unit.team?.type == TeamType.Left ? Vector3.UnitX : -Vector3.UnitX;
        tree.SetP(para[2], Need<List<float>>(tree, para[1])?.ConvertAll(angle => centre + forward.Rotate(angle, Vector3.UnitZ)));
    }
}
