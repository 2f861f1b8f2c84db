/*
 * Turns the shared visual tree into batched quads for one camera, in two steps. Sort chooses the
 * visuals on the camera's layers again when the tree or the mask has changed, then orders them by
 * keys remade on every call. Draw walks that order and maps, shades and, below a mask, clips each
 * run of vertices on its way into the batches. Sort has to come first, since Draw takes the list
 * as it stands, and the buffer that Draw returns is the same one each time.
 */
using System.Numerics;

namespace Keepfall.Engine;

/// <summary>What one camera sees: its visuals in drawing order, and their quads placed in the picture.</summary>
sealed class CameraPicture(Camera camera)
{
    /// <summary>Depths are told apart down to this many world units.</summary>
    const float DepthStep = .001f;

    readonly Batches batches = new();
    readonly QuadBuffer quads = new();
    /// <summary>
    /// Runs parallel to the visuals. The low 22 bits hold a visual's place in the tree and survive
    /// each re-sort, while Sort remakes the rest.
    /// </summary>
    ulong[] keys = [];
    Visual[] visuals = [];
    Vertex[] uncut = [];
    int count;
    int version = -1;
    uint mask;

    /// <summary>The visuals from the hindmost to the foremost.</summary>
    public ReadOnlySpan<Visual> Visuals => visuals.AsSpan(0, count);

    public void Sort()
    {
        VisualTree.Refresh();
        if (version != VisualTree.Version || mask != camera.Mask) Choose();

        var view = new View(camera);
        Transform? plane = null;
        ulong planeDepth = 0, last = 0;
        var sorted = true;
        for (var i = 0; i < count; i++)
        {
            var visual = visuals[i];
            var branch = visual.Branch;
            if (branch.Plane is null || branch.Plane != plane)
            {
                plane = branch.Plane;
                // At 5 units the depth part is about 0x200000 - 5000, at 10 units about 0x200000 -
                // 10000, so the farther visual sorts first. Neighbours on one plane reuse the
                // value.
                planeDepth = DepthKey(view.DepthOf(plane ?? visual.Transform));
            }
            // 20 bits of order, 22 of depth, 22 of place in the tree.
            var key = (ulong)(Math.Clamp(branch.Order + visual.Order, -0x80000, 0x7FFFF) + 0x80000) << 44 | planeDepth | keys[i] & 0x3FFFFF;
            keys[i] = key;
            sorted &= key >= last;
            last = key;
        }
        // The list still has the last call's order, so an unchanged one skips this. The sort isn't
        // stable, but the place in the tree separates equal orders and depths.
        if (!sorted) Array.Sort(keys, visuals, 0, count);
    }

    public QuadBuffer Draw()
    {
        batches.Clear();
        var view = new View(camera);
        // The sides are stored on branches that all cameras share, but in one camera's picture, so
        // they are recomputed before each camera clips.
        foreach (var branch in VisualTree.AllBranches) branch.RefreshSides(view);
        foreach (var visual in Visuals)
        {
            var shade = new Shade(visual);
            if (shade.Nothing) continue;
            var own = visual.Quads;
            var vertices = own.Vertices;
            if (vertices.IsEmpty) continue;
            var map = view.Map(visual.Transform);
            if (visual.OnWholePixels) map = view.ToWholePixels(map);
            var clip = visual.Branch.Clip;
            var runs = own.Runs;
            for (var i = 0; i < runs.Length; i++)
            {
                var end = i + 1 < runs.Length ? runs[i + 1].FirstVertex : vertices.Length;
                var run = vertices[runs[i].FirstVertex..end];
                var texture = runs[i].Texture;
                // Clipping changes the number of quads, so a masked run is placed in scratch
                // memory first; others go straight into the batch.
                var placed = clip is null ? batches.Placed.Add(texture, run.Length / 4) : Uncut(run.Length);
                Place(run, placed, map);
                // Shading precedes clipping, so that new corners on a mask's edge blend finished
                // colours.
                if (!shade.Plain) shade.Apply(placed);
                if (clip is not null) Clipper.Add(batches.Placed, texture, placed, clip);
                batches.Close(texture);
            }
        }
        batches.WriteTo(quads);
        return quads;
    }

    static void Place(ReadOnlySpan<Vertex> from, Span<Vertex> to, Matrix3x2 map)
    {
        from.CopyTo(to);
        foreach (ref var vertex in to) vertex.Position = Vector2.Transform(vertex.Position, map);
    }

    Span<Vertex> Uncut(int length)
    {
        if (uncut.Length < length) uncut = new Vertex[length * 2];
        return uncut.AsSpan(0, length);
    }

    void Choose()
    {
        version = VisualTree.Version;
        mask = camera.Mask;
        var all = VisualTree.Visuals;
        if (all.Length > visuals.Length)
        {
            // Nothing is copied over, because the loop below refills both arrays from the start.
            visuals = new Visual[all.Length * 3 / 2];
            keys = new ulong[visuals.Length];
        }
        var old = count;
        count = 0;
        for (var i = 0; i < all.Length; i++)
        {
            if ((mask >> all[i].Object.Layer & 1) == 0) continue;
            visuals[count] = all[i];
            keys[count++] = (ulong)i;
        }
        // Drop the references to destroyed visuals.
        if (old > count) Array.Clear(visuals, count, old - count);
    }

    /// <summary>Farther comes first.</summary>
    static ulong DepthKey(float depth) => (ulong)(0x200000 - (int)Math.Clamp(depth / DepthStep, -0x1FFFFF, 0x1FFFFF)) << 22;
}
