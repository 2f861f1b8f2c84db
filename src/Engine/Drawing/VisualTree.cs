/*
 * Flattens the scene into a list of running visuals and gives each the branch whose canvas, group
 * and mask state it inherits. Changed only sets a flag; the next Refresh walks the tree again,
 * parents before children, and then refreshes the branches, which it does even when the tree is
 * unchanged. Read the spans after Refresh, and don't keep them across a rebuild.
 */
using System.Runtime.InteropServices;

namespace Keepfall.Engine;

/// <summary>All visuals that are switched on, in the order of the tree. Walks the tree only after it changed.</summary>
static class VisualTree
{
    static readonly List<Visual> Found = [];
    static readonly List<Branch> Branches = [];
    /// <summary>
    /// Branches from this index on are spare objects, kept for the next walk to reuse.
    /// </summary>
    static int usedBranches;
    static bool outdated = true;

    static VisualTree() => World.OnReset(Changed);

    /// <summary>Incremented whenever the list is rebuilt.</summary>
    public static int Version { get; private set; }

    public static ReadOnlySpan<Visual> Visuals => CollectionsMarshal.AsSpan(Found);

    public static ReadOnlySpan<Branch> AllBranches => CollectionsMarshal.AsSpan(Branches)[..usedBranches];

    /// <summary>Call when something is enabled, disabled, moved in the tree or put on another layer.</summary>
    public static void Changed() => outdated = true;

    public static void Refresh()
    {
        if (outdated)
        {
            outdated = false;
            Version++;
            // Must come before the count is reset, since AllBranches ends at usedBranches.
            foreach (var branch in AllBranches) branch.Release();
            usedBranches = 0;
            Found.Clear();
            // While a question has a root, only its tree is listed, so other visuals are absent
            // from Visuals.
            if (Question.Root is { } question) Walk(question, Branch.Trunk);
            else
            {
                foreach (var root in World.RootList) Walk(root, Branch.Trunk);
            }
        }
        foreach (var branch in AllBranches) branch.Refresh();
    }

    static void Walk(SceneObject at, Branch branch)
    {
        // Leaves out the children too.
        if (!at.ActiveInScene || at.OutOfSight) return;
        Canvas? canvas = null;
        CanvasGroup? group = null;
        Mask? mask = null;
        var first = Found.Count;
        foreach (var component in at.Components)
        {
            if (!component.Class.Draws || !component.Running) continue;
            switch (component)
            {
                case Visual visual:
                    Found.Add(visual);
                    break;
                case Canvas found:
                    canvas = found;
                    break;
                case CanvasGroup found:
                    group = found;
                    break;
                case Mask found:
                    mask = found;
                    break;
            }
        }
        if (canvas is not null || group is not null || mask is not null)
        {
            if (usedBranches == Branches.Count) Branches.Add(new());
            // One branch serves canvas, group and mask together; objects with none of them share
            // their parent's.
            var grown = Branches[usedBranches++];
            grown.Grow(branch, canvas, group, mask);
            branch = grown;
        }
        // Done after the loop because a mask may follow a visual among the components, and must
        // still apply to it.
        for (var i = first; i < Found.Count; i++) Found[i].Branch = branch;
        foreach (var child in at.Children) Walk(child, branch);
    }
}
