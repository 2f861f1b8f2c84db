using System.Diagnostics;

namespace Keepfall.Game;

/// <summary>Runs the fight clock of the proving ground. It can be paused and stepped, and shows how long a step takes.</summary>
public sealed class ProvingClock : Component
{
    /// <summary>The weight of the latest step in <see cref="cost"/>.</summary>
    const float Smooth = .05f;

    /// <summary>Seconds that no step has been run for yet.</summary>
    float left;

    /// <summary>The smoothed duration of a step in ms.</summary>
    double cost;

    public ProvingGround ground = null!;
    public Text text = null!, holdLabel = null!;
    public Button step = null!;

    [RunTime] public bool Held { get; private set; }

    public void Hold()
    {
        Held = !Held;
        holdLabel.Text = Held ? "Run" : "Hold";
        step.Interactable = Held;
    }

    public void Step()
    {
        var start = Stopwatch.GetTimestamp();
        QelFixedUpdateManager.current!.MyFixedUpdate();
        cost += (Stopwatch.GetElapsedTime(start).TotalMilliseconds - cost) * Smooth;
    }

    protected override void OnStart() => step.Interactable = false;

    protected override void OnFrame()
    {
        if (Keys.WentDown(Key.Space)) Hold();
        left = Held ? 0 : MathF.Min(left + Time.Delta, QelFixedUpdateManager.MAX_ALLOWED_UPDATE * QelFixedUpdateManager.deltaTime);
        for (; left >= QelFixedUpdateManager.deltaTime; left -= QelFixedUpdateManager.deltaTime) Step();
        var contacts = ground.Units.Sum(static unit => unit.Body is { Active: true } body ? body.lastColliders.Count : 0);
        text.Text = $"{QelFixedUpdateManager.time:0.0} s    units {ground.Units.Count}    contacts {contacts}    a step takes {cost:0.00} ms";
    }
}
