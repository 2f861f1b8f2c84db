namespace Keepfall.ContentBuilder;

/// <summary>The echo of a small room: what makes synthetic tones sound as if they were played somewhere.</summary>
static class Room
{
    /// <summary>Delays in samples: of the echoes from each wall, and of the filters that blur them.</summary>
    static readonly int[] Walls = [1687, 1601, 2053, 2251], Diffusers = [347, 113];

    /// <param name="spread">In samples. Lengthens the delays, so that two channels differ.</param>
    public static void Add(float[] samples, float amount, int spread)
    {
        if (amount <= 0) return;
        var echo = new float[samples.Length];
        foreach (var wall in Walls)
        {
            var line = new float[wall + spread];
            var damped = 0f;
            for (var i = 0; i < samples.Length; i++)
            {
                ref var slot = ref line[i % line.Length];
                echo[i] += slot;
                damped = slot * 0.7f + damped * 0.3f;
                slot = samples[i] + damped * 0.72f;
            }
        }
        foreach (var length in Diffusers)
        {
            var line = new float[length + spread];
            for (var i = 0; i < echo.Length; i++)
            {
                ref var slot = ref line[i % line.Length];
                var delayed = slot;
                slot = echo[i] + delayed * 0.5f;
                echo[i] = delayed - slot * 0.5f;
            }
        }
        for (var i = 0; i < samples.Length; i++)
            samples[i] += echo[i] * amount * 0.25f;
    }
}
