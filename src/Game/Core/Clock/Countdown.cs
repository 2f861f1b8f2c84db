namespace Keepfall.Game;

/// <summary>
/// Counts a wait down over many steps at once. The steps would subtract their length one by one in single precision, where
/// rounding decides which of them is the last: the result is the same to the bit.
/// </summary>
public static class Countdown
{
    /// <summary>Subtracts a step up to <paramref name="times"/> times, as long as something is left; tells how often.</summary>
    public static long Run(ref float left, float step, long times)
    {
        for (long done = 0; ; done++)
        {
            var next = left - step;
            if (done == times || !(next > 0)) return done;
            left = next;

            // Between two powers of two all results are rounded alike, from the second on: those steps are taken in one go.
            var power = BitConverter.Int32BitsToSingle(BitConverter.SingleToInt32Bits(left) & 0x7f80_0000);
            var drop = left - (left - step);
            if (left - drop <= power) continue;
            // So long a wait that a step no longer changes it.
            if (drop == 0) return times;
            var more = Math.Min(times - done - 1, (long)Math.Ceiling((left - power) / (double)drop) - 1);
            left -= (float)(more * (double)drop);
            done += more;
        }
    }
}
