using System.Buffers;

namespace Keepfall.Engine.Desktop;

/// <summary>Dilates shapes, with round corners and smooth edges.</summary>
static class Grower
{
    const float Far = 1e9f;

    /// <summary>
    /// Grows the shape in <paramref name="from"/>, drawn <paramref name="finer"/> times as fine as the result, by a distance in pixels of the result.
    /// </summary>
    public static void Grow(ReadOnlySpan<byte> from, int width, int height, int finer, float distance, Span<byte> to)
    {
        // A Euclidean distance transform: squared distances to the nearest pixel inside, first along the columns, then along the rows.
        var rented = ArrayPool<float>.Shared.Rent(width * height);
        var ways = rented.AsSpan(0, width * height);
        for (var i = 0; i < ways.Length; i++) ways[i] = from[i] >= 128 ? 0 : Far;
        var longest = Math.Max(width, height);
        var line = new Parabolas(longest);
        for (var x = 0; x < width; x++) line.Run(ways[x..], width, height);
        for (var y = 0; y < height; y++) line.Run(ways[(y * width)..], 1, width);

        var edge = distance * finer + 1;
        var rowLength = width / finer;
        var part = 255f / (finer * finer);
        for (var y = 0; y < height / finer; y++)
        {
            for (var x = 0; x < rowLength; x++)
            {
                var covered = 0f;
                for (var down = 0; down < finer; down++)
                    foreach (var way in ways.Slice((y * finer + down) * width + x * finer, finer))
                        covered += Math.Clamp(edge - MathF.Sqrt(way), 0, 1);
                to[y * rowLength + x] = (byte)(covered * part + .5f);
            }
        }
        ArrayPool<float>.Shared.Return(rented);
    }

    /// <summary>
    /// One pass of the distance transform. Each value of a line becomes the minimum over all others of (distance)² + value, which is the lower envelope
    /// of parabolas.
    /// </summary>
    sealed class Parabolas(int longest)
    {
        readonly int[] at = new int[longest];
        readonly float[] from = new float[longest + 1];
        readonly float[] values = new float[longest];

        public void Run(Span<float> line, int step, int count)
        {
            for (var i = 0; i < count; i++) values[i] = line[i * step];
            var last = 0;
            at[0] = 0;
            (from[0], from[1]) = (-Far, Far);
            for (var i = 1; i < count; i++)
            {
                float cross;
                while ((cross = Cross(i, at[last])) <= from[last]) last--;
                at[++last] = i;
                (from[last], from[last + 1]) = (cross, Far);
            }
            for (int i = 0, k = 0; i < count; i++)
            {
                while (from[k + 1] < i) k++;
                line[i * step] = (i - at[k]) * (i - at[k]) + values[at[k]];
            }
        }

        float Cross(int a, int b) => (values[a] + a * a - values[b] - b * b) / (2 * (a - b));
    }
}
