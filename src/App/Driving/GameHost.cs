using Keepfall.Engine;
using Keepfall.Engine.Desktop;
using Keepfall.LocalServer;
using Microsoft.Xna.Framework.Graphics;

namespace Keepfall.Driving;

/// <summary>Runs the whole game, headless or in its window, together with a driver: an async method that acts between frames.</summary>
sealed partial class GameHost : IDisposable
{
    /// <summary>Seconds at real speed that a wait continues after its time is over, because servers send their pushes in real time.</summary>
    const double Grace = 2;

    readonly GameOptions options;
    readonly Opening opening;
    readonly VirtualClock clock = new();
    DesktopWindow? window;
    int errors;

    GameHost(GameOptions options)
    {
        this.options = options;
        opening = new(options);
        Hand = new(this);
        Ways = new(this);
        HelpButtons = new(this);
        SelfOpeners = new(this);
    }

    /// <summary>The mouse and the keyboard.</summary>
    public Hand Hand { get; }

    public WayWalk Ways { get; }

    public HelpButtons HelpButtons { get; }

    public SelfOpeners SelfOpeners { get; }

    public SoundLog Sounds { get; } = new();

    /// <summary>Await it to let one frame pass.</summary>
    public NextFrame Frame { get; } = new();

    /// <summary>The servers inside this program; null when it has joined others.</summary>
    public LocalPeers? Peers => opening.Peers;

    /// <inheritdoc cref="VirtualClock.IsLed"/>
    public bool IsLed
    {
        set => clock.IsLed = value;
    }

    /// <inheritdoc cref="VirtualClock.FrameRate"/>
    public double FrameRate
    {
        set => clock.FrameRate = value;
    }

    /// <inheritdoc cref="VirtualClock.IsShared"/>
    public bool IsShared
    {
        get => clock.IsShared;
        set => clock.IsShared = value;
    }

    /// <summary>From now on the own servers' clock keeps up with the game's.</summary>
    public void TakeServersAlong() => clock.Follower = Peers?.Server;

    /// <summary>Null in a headless run that has taken no picture.</summary>
    public DesktopWindow? Window => window;

    /// <summary>The number of errors logged so far.</summary>
    public int Errors => errors;

    /// <summary>
    /// Runs the game until the driver is done. Returns the exit code, which is 1 when a step failed or an error was logged. Call it once a process.
    /// </summary>
    /// <param name="driver">May await only this host's methods: other tasks would resume it on another thread.</param>
    public static int Run(GameOptions options, Func<GameHost, Task> driver)
    {
        using var temporary = options.Data is null ? new TemporaryFolder() : null;
        using var host = new GameHost(options with { Data = options.Data ?? temporary!.Path });
        Log.Written += host.Print;
        TaskScheduler.UnobservedTaskException += static (_, e) => Log.Error($"Nobody waited for a task that failed: {e.Exception.InnerException}");
        if (options.Seed is { } seed) Rng.Seed(seed);
        try
        {
            if (options.Window) host.RunInWindow(driver);
            else host.RunHeadless(driver);
        }
        catch (Exception e) when (e is StepFailedException or NoDisplayException)
        {
            host.Fail(e.Message);
        }
        catch (NoSuitableGraphicsDeviceException e)
        {
            var reason = e.InnerException?.Message ?? e.Message;
            host.Fail($"找不到能显示游戏的显卡或驱动程序（需要 OpenGL 2.1），请更新显卡驱动：\n{reason}");
        }
        catch (Exception e) when (e is TypeInitializationException or DllNotFoundException)
        {
            host.Fail($"程序旁边缺少文件，请把整个游戏文件夹解压出来再启动：\n{e.GetBaseException().Message}");
        }
        var code = host.errors > 0 ? 1 : 0;
        // Disposing the host closes connections that the client still uses; the errors from that don't count.
        Log.Written -= host.Print;
        return code;
    }

    public void Dispose()
    {
        window?.Dispose();
        opening.Dispose();
    }

    /// <summary>Lets game time pass, whatever the time scale. A slow picture of the window covers many frames, so pictures don't tell.</summary>
    public async Task Wait(double seconds)
    {
        const double Rounding = 1e-4;
        var end = Time.ExactUnscaled + seconds - Rounding;
        while (Time.ExactUnscaled < end) await Frame;
    }

    /// <summary>Runs frames until the condition holds; false when it doesn't within so many seconds of game time.</summary>
    public async Task<bool> Within(double seconds, Func<bool> condition)
    {
        var end = Time.ExactUnscaled + seconds;
        bool holds;
        // Grace is game time too, so a busy machine gets longer.
        while (!(holds = condition()) && Time.ExactUnscaled < end + Grace)
        {
            clock.RealTime = Time.ExactUnscaled >= end;
            await Frame;
        }
        clock.RealTime = false;
        return holds;
    }

    /// <summary>Runs frames until the condition holds, and fails the step when it doesn't in time.</summary>
    public async Task Until(Func<bool> condition, string what, double seconds = 30)
    {
        if (!await Within(seconds, condition)) throw new StepFailedException($"{what} didn't come within {seconds} s");
    }

    /// <summary>Runs frames until something outside the game is done.</summary>
    public async Task<T> Await<T>(Task<T> task)
    {
        while (!task.IsCompleted) await Frame;
        return task.GetAwaiter().GetResult();
    }

    /// <summary>Runs frames until the player quits.</summary>
    public async Task UntilQuit()
    {
        while (!App.Quitting) await Frame;
    }

    /// <summary>From now on web pages are only named, not opened in the browser.</summary>
    public static void PrintPages() => App.Browser = static page => Console.Error.WriteLine($"The game opens {page}");

    public void SavePicture(string file)
    {
        window ??= DesktopWindow.OpenHidden();
        try
        {
            window.SavePicture(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new StepFailedException($"{file} can't be written: {e.Message}");
        }
    }

    /// <inheritdoc cref="DesktopWindow.TakePicture"/>
    public byte[] TakePicture() => (window ??= DesktopWindow.OpenHidden()).TakePicture();

    void RunHeadless(Func<GameHost, Task> driver)
    {
        if (options.Size is var (width, height)) Screen.Resize(width, height);
        PrintPages();
        if (!opening.Run()) return;
        clock.Duels = Peers?.Server.Duels;
        var driving = driver(this);
        while (!driving.IsCompleted && !App.Quitting)
        {
            clock.RunFrame();
            Frame.Resume();
        }
        End(driving);
    }

    void RunInWindow(Func<GameHost, Task> driver)
    {
        Task? driving = null;
        window = new("Keepfall", options.Size, () => driving = opening.Run() ? driver(this) : null)
        {
            Splash = opening.Splash,
            AfterFrame = () =>
            {
                Frame.Resume();
                if (driving?.IsCompleted ?? !options.IsWatched) App.Quit();
            },
        };
        opening.WaitForBuild();
        window.Run();
        if (driving is not null) End(driving);
    }

    void End(Task driving)
    {
        App.Quit();
        // Lets the driver see that the game has quit.
        Frame.Resume();
        if (!driving.IsCompleted) throw new StepFailedException("the game quit before its driver was done");
        driving.GetAwaiter().GetResult();
    }

    /// <summary>Reports what ended the game, even if it was before any window or log.</summary>
    void Fail(string message)
    {
        opening.OpenLog();
        Log.Error(message);
        WindowsConsole.Say(message);
    }

    void Print(string text, string stack, LogKind kind)
    {
        if (kind == LogKind.Error) Interlocked.Increment(ref errors);
        if (kind != LogKind.Info) Console.Error.WriteLine($"{(kind == LogKind.Error ? "error" : "warning")}: {text}\n{stack}".TrimEnd());
    }
}
