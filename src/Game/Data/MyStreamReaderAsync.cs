using System.Runtime.ExceptionServices;

namespace Keepfall.Game;

public sealed partial class QelStreamReader
{
    /// <summary>Starts reading one value on a new thread. Yield the result in a routine to wait for it.</summary>
    public MyStreamReaderAsync ReadObjectSync()
    {
        var wait = new MyStreamReaderAsync(this);
        new Thread(wait.Run, ReadingStack) { IsBackground = true, Name = nameof(ReadObjectSync) }.Start();
        return wait;
    }

    public sealed class MyStreamReaderAsync(QelStreamReader reader) : IWait
    {
        readonly Background.Work work = Background.Begin();
        ExceptionDispatchInfo? failure;
        object? value;
        volatile bool done;

        public QelStreamReader reader { get; } = reader;

        /// <summary>Also true when the read has failed.</summary>
        public bool isDone => done;

        public bool KeepWaiting => !done;

        public float Progress => reader.Progress;

        /// <summary>The value once <see cref="isDone"/> is true. Throws the error of a read that failed.</summary>
        public object? data
        {
            get
            {
                failure?.Throw();
                return value;
            }
        }

        internal void Run()
        {
            try
            {
                value = reader.ReadObject();
            }
            catch (Exception e)
            {
                failure = ExceptionDispatchInfo.Capture(e);
            }
            done = true;
            work.Dispose();
        }
    }
}
