namespace Keepfall.Game;

/// <summary>Counts a wait down by many steps at once, with a result bit-identical to subtracting them one by one in single precision.</summary>
public static class Countdown
{
    /// <summary>Subtracts <paramref name="step"/> up to <paramref name="times"/> times while the rest stays positive; returns how often.</summary>
    public static long Run(ref float left, float step, long times)
    {
        for (long done = 0; ; done++)
        {
            var next = left - step;
            if (done == times || !(next > 0)) return done;
            left = next;

            // Between two powers of two every subtraction after the first rounds alike, so take those in one go.
            var power = BitConverter.Int32BitsToSingle(BitConverter.SingleToInt32Bits(left) & 0x7f80_0000);
            var drop = left - (left - step);
            if (left - drop <= power) continue;
            // The wait is so long that a step is lost in rounding.
            if (drop == 0) return times;
            var more = Math.Min(times - done - 1, (long)Math.Ceiling((left - power) / (double)drop) - 1);
            left -= (float)(more * (double)drop);
            done += more;
        }
    }
}
