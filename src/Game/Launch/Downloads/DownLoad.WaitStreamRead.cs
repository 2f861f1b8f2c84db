namespace Keepfall.Game;

public static partial class DownLoad
{
    /// <summary>Reads the body of an answer in pieces, in the background.</summary>
    public sealed class WaitStreamRead : IWait
    {
        const int Piece = 64 << 10;

        volatile bool done;
        long read;

        /// <param name="action">Gets each piece before the next one is read.</param>
        public WaitStreamRead(Stream stream, Action<ReadOnlySpan<byte>> action) => _ = Read(stream, action);

        public bool isDone => done;

        public long totalRead => Interlocked.Read(ref read);

        /// <summary>Why reading failed, or null.</summary>
        public string? error { get; private set; }

        public bool KeepWaiting => !done;

        async Task Read(Stream stream, Action<ReadOnlySpan<byte>> action)
        {
            using var work = Background.Begin();
            // Otherwise the caller's thread would write what has already come.
            await Task.CompletedTask.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
            try
            {
                var buffer = new byte[Piece];
                int count;
                while ((count = await stream.ReadAsync(buffer).ConfigureAwait(false)) > 0)
                {
                    action(buffer.AsSpan(0, count));
                    Interlocked.Add(ref read, count);
                }
            }
            catch (Exception e)
            {
                error = PlainWords.For(e);
            }
            done = true;
        }
    }
}
