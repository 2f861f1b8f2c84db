using System.Collections;
using System.Diagnostics;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>Shows once a second how long the server takes to answer, while the player is logged in and can see it.</summary>
public sealed class DelayText : Component
{
    public RichText delay = null!;

    /// <summary>Starts the routine on the hub, because hiding the label would stop a routine of the label.</summary>
    public void Load() => VServer.current?.StartRoutine(MyTask());

    protected override void OnStart()
    {
        delay.Text = "";
        Load();
    }

    IEnumerator MyTask()
    {
        var second = new WaitSeconds(1);
        yield return second;
        while (!Destroyed)
        {
            var shown = ZUserData.instance is { isShowNetDelay: true };
            delay.Object.Active = shown;
            if (delay.Object.ActiveInScene) Probe();
            yield return second;
        }
    }

    void Probe()
    {
        var sent = Stopwatch.GetTimestamp();
        if (VServer.current!.fightServer is { closed: false } fight) fight.Call(QelNetManager.Probe, (_, _) => Show("ms1"));
        else if (!VServer.current.manager.closed) ZServer.instance?.CallWithoutMask(QelNetManager.Probe, (_, _) => Show("ms2"));

        void Show(string unit)
        {
            if (!Destroyed) delay.Text = Stopwatch.GetElapsedTime(sent).TotalMilliseconds.ToString("0.#", CultureInfo.CurrentCulture) + unit;
        }
    }
}
